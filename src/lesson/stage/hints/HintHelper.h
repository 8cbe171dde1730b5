#pragma once

#include <glm/vec3.hpp>

namespace engine {
class SceneObject;
}

namespace ZM::LK::Core {

/// Ripples that invite a tap, from a small pool that everybody shares.
struct HintHelper {
  static constexpr int EFFECT_LIMIT = 6;

  /// False, with an id of -1, while all of them are in use. With a parent they move with it.
  static bool ShowTapHintAt(glm::vec3 position, engine::SceneObject* parent, int& id);
  static bool ShowTapHintAt(glm::vec3 position, int& id) { return ShowTapHintAt(position, nullptr, id); }
  /// An id that is none is ignored.
  static void StopTapHint(int id);
};

}  // namespace ZM::LK::Core
