#include "engine/scene/Scene.h"

#include "engine/assets/JsonFile.h"
#include "engine/assets/Prefetch.h"
#include "engine/assets/Template.h"
#include "engine/assets/TreeBuilder.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"

#include <boost/json.hpp>

#include <algorithm>
#include <ranges>

namespace engine {

SceneObject* Scene::Find(std::string_view path) const {
  const auto slash = path.find('/');
  for (SceneObject* object : objects) {
    if (object->Name() != path.substr(0, slash)) continue;
    if (slash == std::string_view::npos) return object;
    if (SceneObject* found = object->Find(path.substr(slash + 1))) return found;
  }
  return nullptr;
}

struct Scenes::Loading {
  Loading(std::string called, SceneMode how, bool leave) : name(std::move(called)), mode(how), unload(leave) {}
  std::string name;
  SceneMode mode;
  bool unload;
  std::shared_ptr<SceneOperation> operation = std::make_shared<SceneOperation>();
  Task<Prefetch::Fetched> fetched;
};

Scenes::Scenes() : kept(std::make_unique<Scene>("kept")) {
  active = scenes.emplace_back(std::make_unique<Scene>("")).get();
}
Scenes::~Scenes() = default;

bool Scenes::Load(const std::string& name, SceneMode mode) {
  const Asset<Template> content = Resources::Load<Template>("scenes/" + name);
  if (!content) {
    log::Error("there is no scene \"{}\"", name);
    return false;
  }
  Scene* before = std::exchange(active, scenes.emplace_back(std::make_unique<Scene>(name)).get());
  while (mode == SceneMode::Single && scenes.size() > 1) {
    const std::unique_ptr<Scene> old = std::move(scenes.front());
    scenes.erase(scenes.begin());
    // The old objects end at once, but their memory is kept until the end of the frame: one of their buttons may have
    // called this function.
    const std::vector<SceneObject*> leaving = old->objects;
    Clear(*old);
    for (SceneObject* object : leaving | std::views::reverse) object->DestroyNow();
    if (!old->Name().empty()) onUnloaded(old->Name());
  }
  // All objects are in the scene before the first callback.
  const std::unique_ptr<SceneObject, void (*)(SceneObject*)> copy(TreeBuilder::Copy(content->Prototype()),
                                                                  &TreeBuilder::Delete);
  std::vector<SceneObject*> tops(copy->Children().begin(), copy->Children().end());
  TreeBuilder::EnterAll(tops);
  if (mode == SceneMode::Additive) active = before;
  onLoaded(name);
  return true;
}

std::shared_ptr<const SceneOperation> Scenes::LoadAsync(const std::string& name, SceneMode mode) {
  auto entry = std::make_shared<Loading>(name, mode, false);
  loading.push_back(entry);
  entry->fetched = Prefetch::Fetch(typeid(Template), AssetKind<Template>::folder, "scenes/" + name);
  return entry->operation;
}

std::shared_ptr<const SceneOperation> Scenes::UnloadAsync(const std::string& name) {
  auto entry = std::make_shared<Loading>(name, SceneMode::Additive, true);
  loading.push_back(entry);
  return entry->operation;
}

void Scenes::Step() {
  // One at a time, in the order of the calls, because a later load in Single mode must replace an earlier scene.
  while (!loading.empty() && (loading.front()->unload || loading.front()->fetched.IsDone())) {
    const std::shared_ptr<Loading> entry = loading.front();
    loading.erase(loading.begin());
    if (entry->unload) {
      const auto found =
          std::find_if(scenes.begin(), scenes.end(), [&](const auto& scene) { return scene->Name() == entry->name; });
      entry->operation->failed = found == scenes.end() || scenes.size() == 1;
      if (!entry->operation->failed) {
        const std::unique_ptr<Scene> old = std::move(*found);
        scenes.erase(found);
        if (active == old.get()) active = scenes.front().get();
        Clear(*old);
        World::Get().Reap();
        onUnloaded(entry->name);
      }
    } else {
      entry->operation->failed = !Load(entry->name, entry->mode);
    }
    entry->operation->done = true;
  }
}

bool Scenes::SetActive(const std::string& name) {
  Scene* scene = Find(name);
  if (scene) active = scene;
  return scene != nullptr;
}

std::vector<Scene*> Scenes::Loaded() const {
  std::vector<Scene*> all;
  for (const auto& scene : scenes) all.push_back(scene.get());
  return all;
}

std::vector<Scene*> Scenes::All() const {
  std::vector<Scene*> all = Loaded();
  all.push_back(kept.get());
  return all;
}

Scene* Scenes::Find(std::string_view name) const {
  const auto found =
      std::find_if(scenes.begin(), scenes.end(), [name](const auto& scene) { return scene->Name() == name; });
  return found == scenes.end() ? nullptr : found->get();
}

std::vector<std::string> Scenes::InOrder() const {
  std::vector<std::string> names;
  const auto file = Resources::File("scenes.json");
  const auto list = file ? ParseJsonFile(*file, "scenes.json") : nullptr;
  if (const boost::json::array* all = list ? list->if_array() : nullptr) {
    for (const auto& name : *all) {
      if (name.is_string()) names.emplace_back(name.get_string());
    }
  }
  return names;
}

void Scenes::Keep(SceneObject& object) {
  SceneObject* top = &object;
  while (top->Parent()) top = top->Parent();
  top->Unlink();
  top->Link(nullptr, kept.get());
}

SceneObject* Scenes::FindObject(std::string_view path) const {
  for (const Scene* scene : All()) {
    if (SceneObject* found = scene->Find(path)) return found;
  }
  return nullptr;
}

void Scenes::Clear(Scene& scene) {
  while (!scene.objects.empty()) scene.objects.back()->Destroy();
}

}  // namespace engine
