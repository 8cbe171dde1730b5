#include "content/lessons/RemoteContentLoader.h"

#include "common/collections/CommonCollections.h"
#include "common/log/LKLogger.h"
#include "content/catalogue/CourseInfo.h"
#include "content/lessons/AssetsPathUtil.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "ui-services/popups/ZMGenericPopupManager.h"

#include <fmt/ranges.h>

#include <deque>
#include <functional>
#include <map>

using engine::Asset;
using engine::Ref;
using engine::SceneObject;
using engine::Task;
using LK::Core::CourseTaskInfo;

namespace Inkleaf {
namespace {

using Loader = RemoteContentLoader;
using Module = Asset<LessonModuleBase>;

constexpr int kFramesBeforePreload = 15;  // the page that opens the task moves meanwhile

void Log(const std::string& text) { LKLogger::Log("RemoteContentLoader: " + text); }

void AddAddresses(const std::string& templateName, const std::vector<std::string>& modules,
                  std::vector<std::string>& to) {
  if (!templateName.empty()) to.push_back(Loader::LessonTemplateToRemotePath(templateName));
  for (const std::string& module : modules) to.push_back(Loader::LessonModuleToRemotePath(module));
}

std::vector<std::string> AddressesOf(const CourseTaskInfo& task) {
  std::vector<std::string> all;
  if (task.practice) AddAddresses(task.practice->Template, task.practice->lessonModulNameList, all);
  if (task.video) {
    for (const auto& stop : task.video->interactions) AddAddresses(stop.Template, stop.lessonModuleNameList, all);
  }
  return all;
}

/// Takes the first entry of an address out of a map.
template <class T>
std::optional<T> Take(std::multimap<std::string, T>& from, const std::string& address) {
  const auto first = from.lower_bound(address);
  if (first == from.end() || first->first != address) return std::nullopt;
  return std::move(from.extract(first).mapped());
}

struct Lessons : engine::Owner {
  // Preloaded templates that nobody has requested yet.
  std::multimap<std::string, Ref<SceneObject>> cachedTemplates;
  std::multimap<std::string, Module> cachedModules;
  // Requests that wait for the preload.
  std::multimap<std::string, Loader::TemplateCallback> templateRequests;
  std::multimap<std::string, Loader::ModuleCallback> moduleRequests;

  std::map<std::string, Asset<engine::Template>> sources;
  Task<> preload;
  bool isPreloading = false;
  bool catalogUpdated = false;

  static Lessons& Get() { return engine::World::Get().Part<Lessons>(); }

  /// An asset stays loaded as long as somebody holds it.
  template <class T>
  void Load(const std::string& address, engine::Callback<Asset<T>> then) {
    Loader::Manager::LoadContentAsync<T>(address, true)->OnComplete.Add(this, [address, then](const auto& handle) {
      Loader::Manager::Release(handle.Result());
      if (!handle.Result()) Log("Load " + address + " failed");
      then(handle.Result());
    });
  }
  template <class T>
  Task<Asset<T>> Loaded(const std::string& address) {
    const engine::TaskSource<Asset<T>> source;
    Load<T>(address, Bind(this, [source](const Asset<T>& asset) { source.Finish(asset); }));
    return source.GetTask();
  }

  void Instantiate(const std::string& address, const Loader::TemplateCallback& callback) {
    // Made only when it is handed out: an instance that waits for a frame would be seen over a film that has stopped.
    Load<engine::Template>(address, Bind(this, [callback](const Asset<engine::Template>& source) {
                             HandOut(source ? &source->Make() : nullptr, callback);
                           }));
  }

  static void HandOut(SceneObject* instance, const Loader::TemplateCallback& callback) {
    if (instance && !callback) return instance->Destroy();  // the requesting object was destroyed
    if (instance) instance->SetActive(true);
    callback(instance);
  }

  void AddTemplateToCache(const std::string& address, SceneObject* instance) {
    Log("AddTemplateToCache: " + address);
    if (const auto request = Take(templateRequests, address)) return HandOut(instance, *request);
    if (!instance) return;
    instance->SetActive(false);
    cachedTemplates.emplace(address, instance);
  }

  void AddLessonModuleToCache(const std::string& address, const Module& module) {
    Log(" AddLessonModuleToCache: " + address);
    if (const auto request = Take(moduleRequests, address)) return (*request)(module);
    if (module) cachedModules.emplace(address, module);
  }

  /// After it is cancelled, pending results are no longer added to the caches.
  Task<> Preload(std::deque<std::string> addresses) {
    for (int frame = 1; frame < kFramesBeforePreload; ++frame) co_await engine::Pause(0);
    while (!addresses.empty()) {
      co_await engine::Pause(0);
      const std::string address = addresses.front();
      addresses.pop_front();
      if (address.ends_with(".template")) {
        if (!sources[address]) {
          const auto source = co_await Loaded<engine::Template>(address);
          sources[address] = source;
        }
        const auto source = sources[address];
        AddTemplateToCache(address, source ? &source->Make() : nullptr);
      } else {
        const Module module = co_await Loaded<LessonModuleBase>(address);
        auto next = addresses.begin();
        for (const std::string& name : module ? module->GetPreloadPath() : std::vector<std::string>()) {
          if (!name.empty()) next = addresses.insert(next, Loader::LessonTemplateToRemotePath(name)) + 1;
        }
        AddLessonModuleToCache(address, module);
      }
    }
    co_await engine::Pause(0);
    EndPreload();
  }

  /// Handles requests for templates that weren't on the list.
  void EndPreload() {
    isPreloading = false;
    Log(" Preloading Finished");
    for (const auto& [address, callback] : std::exchange(templateRequests, {})) Instantiate(address, callback);
    for (const auto& [address, callback] : std::exchange(moduleRequests, {})) Load(address, callback);
  }
};

}  // namespace

engine::Owner& RemoteContentLoader::Owner() { return Lessons::Get(); }

std::string RemoteContentLoader::LessonTemplateToRemotePath(const std::string& templatePath) {
  return ZM::LK::Utils::AssetsPathUtil::LessonsPath + templatePath +
         (templatePath.ends_with(".template") ? "" : ".template");
}

std::string RemoteContentLoader::LessonModuleToRemotePath(const std::string& modulePath) {
  return ZM::LK::Utils::AssetsPathUtil::LessonsPath + modulePath + ".asset";
}

void RemoteContentLoader::PrepareCourseRemoteContent(const LK::Core::CourseInfo& courseInfo,
                                                     engine::Callback<bool> onComplete) {
  std::vector<std::string> addresses;
  for (const CourseTaskInfo& task : courseInfo.courseTaskList) {
    for (const std::string& address : AddressesOf(task)) CommonUtils::AddNoRepeat(addresses, address);
  }
  // A misspelt name costs only its step, which is left out. If nothing of the day is there, the family has to hear it.
  const auto isThere = [](const std::string& address) { return engine::RemoteContent::Get().Knows(address); };
  if (std::ranges::any_of(addresses, isThere)) std::erase_if(addresses, std::not_fn(isThere));
  for (const std::string& address : addresses) Log("Prepare Content: " + address);
  if (addresses.empty()) return onComplete(true);
  Manager::PrepareContentForLoadAsync(std::move(addresses), true)
      ->OnComplete.Add(&Owner(), [onComplete](const auto& handle) { onComplete(handle.Result().Succeedded); });
}

void RemoteContentLoader::PreloadCourseTaskRemoteContent(const CourseTaskInfo& courseTaskInfo) {
  const std::vector<std::string> addresses = AddressesOf(courseTaskInfo);
  Log(fmt::format("Preload: {}\n ContentList:\n{}", courseTaskInfo.id, fmt::join(addresses, "\n")));
  Lessons& lessons = Lessons::Get();
  lessons.preload.Cancel();
  if (addresses.empty()) return lessons.EndPreload();
  lessons.isPreloading = true;
  lessons.preload = lessons.Preload({addresses.begin(), addresses.end()});
}

void RemoteContentLoader::GetTemplate(const std::string& templateName, TemplateCallback callback) {
  Lessons& lessons = Lessons::Get();
  const std::string address = LessonTemplateToRemotePath(templateName);
  std::erase_if(lessons.cachedTemplates, [](const auto& entry) { return !entry.second; });  // gone with their scene
  if (const auto cached = Take(lessons.cachedTemplates, address)) {
    Log("Load Template: " + templateName + " From Cache");
    Lessons::HandOut(cached->Get(), callback);
  } else if (lessons.isPreloading) {
    Log("Load Template: " + templateName + " Is Preloading");
    lessons.templateRequests.emplace(address, std::move(callback));
  } else {
    Log("Load Template: " + templateName + " Instantiate A New One");
    lessons.Instantiate(address, callback);
  }
}

void RemoteContentLoader::PreLoadTemplate(const std::string& templateName, TemplateCallback finishCallBack) {
  Lessons& lessons = Lessons::Get();
  const std::string address = LessonTemplateToRemotePath(templateName);
  lessons.Instantiate(address, Bind(&lessons, [=, &lessons](SceneObject* instance) {
                        lessons.AddTemplateToCache(address, instance);
                        finishCallBack(instance);
                      }));
}

void RemoteContentLoader::GetLessonModule(const std::string& lessonModule, ModuleCallback callback) {
  Lessons& lessons = Lessons::Get();
  const std::string address = LessonModuleToRemotePath(lessonModule);
  if (const auto cached = Take(lessons.cachedModules, address)) {
    Log("Load LessonModule: " + lessonModule + " From Cache");
    callback(*cached);
  } else if (lessons.isPreloading) {
    Log("Load LessonModule: " + lessonModule + " Is Preloading");
    lessons.moduleRequests.emplace(address, std::move(callback));
  } else {
    Log("Load LessonModule: " + lessonModule + " Load A New One");
    lessons.Load(address, std::move(callback));
  }
}

void RemoteContentLoader::ClearCache() {
  Lessons& lessons = Lessons::Get();
  lessons.preload.Cancel();
  lessons.isPreloading = false;
  Manager::KillAllTasks();
  for (const auto& [address, instance] : std::exchange(lessons.cachedTemplates, {})) {
    if (instance) instance->Destroy();
  }
  lessons.cachedModules.clear();
  lessons.templateRequests.clear();
  lessons.moduleRequests.clear();
  lessons.sources.clear();
  Log(" Clear Cache");
}

Task<> RemoteContentLoader::UpdateCatalogs(Ref<engine::Component> page) {
  using namespace ZM::Base::GenericPopup;
  Lessons& lessons = Lessons::Get();
  lessons.catalogUpdated = false;
  try {
    co_await Manager::InitializeAsync();
    lessons.catalogUpdated = co_await engine::RemoteContent::Get().HasUpdate();
  } catch (const std::exception& error) {
    Log(fmt::format("No look for updates: {}", error.what()));
  }
  if (!lessons.catalogUpdated || !page) co_return;
  ZMGenericPopupManager::ShowPopup({"有资源更新哦！请退出重启", "好的", HeaderIcons::None},
                                   Bind(&lessons, [](bool) { engine::Application::Quit(); }));
}

bool RemoteContentLoader::UpdateCatalog() { return Lessons::Get().catalogUpdated; }

}  // namespace Inkleaf
