#pragma once

#include "engine/scene/World.h"

#include <map>
#include <string>

namespace Inkleaf {

/// Finds the objects of a run by the ids that their owners have given them.
struct ObjectIdManager {
  std::map<std::string, engine::Ref<engine::SceneObject>> IdMapper;

  static ObjectIdManager& Get() { return engine::World::Get().Part<ObjectIdManager>(); }
  /// Returns null for an empty id. Throws if no object has the id.
  static engine::SceneObject* Lookup(const std::string& id) {
    return id.empty() ? nullptr : Get().IdMapper.at(id).Get();
  }
};

}  // namespace Inkleaf
