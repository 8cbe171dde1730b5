#pragma once

#include "engine/scene/World.h"

namespace ZMCommon {

/// Loads scenes by name. They replace the open scenes or are added to them, at once or asynchronously.
struct EngineLoader {
  using Operation = std::shared_ptr<const engine::SceneOperation>;

  static void LoadLevel(const std::string& scene) { engine::World::Get().scenes.Load(scene); }
  static void LoadLevelAdditive(const std::string& scene) {
    engine::World::Get().scenes.Load(scene, engine::SceneMode::Additive);
  }
  static Operation LoadLevelAsync(const std::string& scene) { return engine::World::Get().scenes.LoadAsync(scene); }
  static Operation LoadLevelAdditiveAsync(const std::string& scene) {
    return engine::World::Get().scenes.LoadAsync(scene, engine::SceneMode::Additive);
  }
};

}  // namespace ZMCommon
