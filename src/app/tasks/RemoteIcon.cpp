#include "app/tasks/RemoteIcon.h"

#include "content/catalogue/LKDataManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"

#include <map>

namespace Inkleaf {

namespace {

/// The cache of icons, which pages show often.
struct Icons : engine::Owner {
  std::map<std::string, engine::Asset<engine::VectorPicture>> byPath;
};

auto& Loaded() { return engine::World::Get().Part<Icons>().byPath; }

/// Adds a loaded icon to the cache. Returns null if loading has failed.
engine::Asset<engine::VectorPicture> Keep(const engine::Task<engine::Asset<engine::VectorPicture>>& load,
                                          const std::string& path) {
  if (load.Error() || !load.Result()) return {};
  return Loaded()[path] = load.Result();
}

}  // namespace

void RemoteIcon::ReadAhead(const std::string& path) {
  const auto load = ::LK::Core::CourseInfo::LoadSVG(path, false);
  load.Then(Bind(&engine::World::Get().Part<Icons>(), [load, path] { Keep(load, path); }));
}

void RemoteIcon::Show(const std::string& path, bool checkOnDisk) {
  ++asked;
  if (const auto there = Loaded().find(path); there != Loaded().end()) return Put(there->second);
  Put({});
  const auto load = ::LK::Core::CourseInfo::LoadSVG(path, checkOnDisk);
  load.Then(Bind(this, [this, load, path, turn = asked] {
    const auto picture = Keep(load, path);
    if (picture && turn == asked) Put(picture);
  }));
}

void RemoteIcon::ShowTask(const std::string& taskName) {
  if (const auto* icon = ::LK::Core::LKDataManager::Instance().GetTaskIconData(taskName)) Show(icon->IconPath, false);
}

void RemoteIcon::Put(const engine::Asset<engine::VectorPicture>& picture) {
  Object().Need<engine::Image>().SetPicture(picture);
  if (loadingIcon) loadingIcon->SetActive(!picture);
}

}  // namespace Inkleaf
