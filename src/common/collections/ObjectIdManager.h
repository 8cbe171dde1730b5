#pragma once

#include "engine/scene/World.h"

#include <map>
#include <string>

namespace Inkleaf {

/// Objects of a run by ids that their owner has given them.
struct ObjectIdManager {
  std::map<std::string, engine::Ref<engine::SceneObject>> IdMapper;

  static ObjectIdManager& Get() { return engine::World::Get().Part<ObjectIdManager>(); }
  /// Nothing for an empty id. Throws for one that nobody has.
  static engine::SceneObject* Lookup(const std::string& id) {
    return id.empty() ? nullptr : Get().IdMapper.at(id).Get();
  }
};

}  // namespace Inkleaf
