#pragma once

#include <glm/vec3.hpp>

namespace engine {
class SceneObject;
}

namespace ZM::LK::Core {

/// Ripples that invite a tap, from a small shared pool.
struct HintHelper {
  static constexpr int EFFECT_LIMIT = 6;

  /// Returns false, with an id of -1, if all ripples are in use. With a parent, the ripples move with it.
  static bool ShowTapHintAt(glm::vec3 position, engine::SceneObject* parent, int& id);
  static bool ShowTapHintAt(glm::vec3 position, int& id) { return ShowTapHintAt(position, nullptr, id); }
  /// Unknown ids are ignored.
  static void StopTapHint(int id);
};

}  // namespace ZM::LK::Core
