#include "app/tasks/RemoteIcon.h"

#include "content/catalogue/LKDataManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"

#include <map>

namespace Inkleaf {

namespace {

/// Small drawings that pages show again and again.
struct Icons : engine::Owner {
  std::map<std::string, engine::Asset<engine::VectorPicture>> byPath;
};

auto& Loaded() { return engine::World::Get().Part<Icons>().byPath; }

/// Remembers what has been loaded. Null if it couldn't be.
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
