#include "account/panels/ZMAccountUIManager.h"

#include "account/ZMAccountLogger.h"
#include "engine/assets/Prefetch.h"
#include "engine/fields/Classes.h"
#include "engine/fields/RecordText.h"
#include "engine/scene/World.h"
#include "framework/data/ZMBaseData.h"

#include <algorithm>

using namespace engine;

namespace ZM::Account {
namespace {

/// Reads the templates one after another, because each is assembled on the main thread.
Task<std::vector<Asset<Template>>> ReadAll(std::vector<std::string> paths) {
  std::vector<Asset<Template>> all;
  for (const std::string& path : paths) {
    if (Resources::Exists<Template>(path)) all.push_back(co_await Prefetch::Load<Template>(path));
  }
  co_return all;
}

}  // namespace

ZMAccountUIManager& ZMAccountUIManager::Instance() {
  return World::Get().Persistent<ZMAccountUIManager>("ZMAccountUIManager");
}

void ZMAccountUIManager::Initialize() {
  constexpr const char* kSender = "ZMAccountCustomUIPanelPaths";
  const auto text = Resources::Text("ZMAccount/ZMAccountCustomUIPanelPaths.json");
  if (!text) return ZMAccountLogger::Log(kSender, "No Config Found");
  ReadRecord(customPaths, std::string_view(*text));
}

std::string ZMAccountUIManager::PathOf(const std::string& name) const {
  const bool isOneClick = Base::ZMBaseData::GetRuntimeCoreData().accountInformationData.enableQDSOneClickLogin;
  const struct {
    const char* panel;
    const std::string& path;
    bool isUsed;
  } others[] = {
      {"ZMAccountUIPanelMobileAuthentication", customPaths.uiPanelMobileAuthenticationPath, true},
      {"ZMAccountUIPanelOneClickLogin", customPaths.uiPanelOneClickLoginPath, isOneClick},
      {"ZMAccountUIPanelOneClickLoginMicro", customPaths.uiPanelOneClickLoginMicroPath, isOneClick},
  };
  for (const auto& other : others) {
    if (name == other.panel && other.isUsed && other.path.find_first_not_of(' ') != std::string::npos)
      return other.path;
  }
  return "Panels/" + name;
}

ZMAccountUIPanel* ZMAccountUIManager::Find(const std::string& name) const {
  for (const auto& panel : panels) {
    if (panel && !panel->Object().IsDestroyed() && panel->Class().ShortName() == name) return panel.Get();
  }
  return nullptr;
}

ZMAccountUIPanel& ZMAccountUIManager::GetPanel(const std::string& className) {
  ZMAccountUIPanel* there = Find(className);
  return there ? *there : Load(className, PathOf(className));
}

void ZMAccountUIManager::ReadAhead() {
  if (ahead) return;
  std::vector<std::string> paths;
  for (const ClassInfo* panel : Classes::Implementing<ZMAccountUIPanel>()) {
    paths.push_back(PathOf(std::string(panel->ShortName())));
  }
  ahead = ReadAll(std::move(paths));
}

ZMAccountUIPanel& ZMAccountUIManager::Load(const std::string& name, const std::string& path) {
  std::erase_if(panels, [](const auto& panel) { return !panel; });
  const Asset<Template> made = Resources::Load<Template>(path);
  const auto* panel = made ? made->Prototype().Get<ZMAccountUIPanel>() : nullptr;
  if (!panel || panel->Class().ShortName() != name) {
    ZMAccountLogger::LogError("ZMAccountUIManager", "No panel of type " + name + " found");
    const std::string usual = "Panels/" + name;
    if (path != usual) return Load(name, usual);  // a mistake in a custom page must not keep parents from signing in
    throw MissingReference("No panel of type " + name + " at " + path);
  }
  auto& loaded = made->Make(&Object()).Need<ZMAccountUIPanel>();
  panels.emplace_back(&loaded);
  loaded.Object().SetName(name);
  loaded.LoadPanel();
  return loaded;
}

bool ZMAccountUIManager::HasJustLeftAPage() const { return pageLeftIn >= 0 && Time::Frame() - pageLeftIn <= 1; }
void ZMAccountUIManager::NotePageLeft() {
  pageLeftIn = Time::Frame();
  OnPageLeft();
}

}  // namespace ZM::Account
