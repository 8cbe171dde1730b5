#pragma once

#include "engine/stage/Picture.h"

#include <optional>
#include <span>

namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze {

/// A vine from cell to cell, and its tip that follows the finger. In its local coordinates a cell is one unit long. Its
/// pictures are one unit long too, and point to the right.
class NeonLine : public engine::Component {
 public:
  engine::Ref<engine::Picture> lineBody;  // hidden; it is copied for each step
  engine::Ref<engine::Picture> lineTip;

  /// The path starts at the line's position. Steps that no longer belong to it disappear.
  void Show(std::span<const glm::ivec2> path, std::optional<glm::vec2> tip);

 private:
  struct Step {
    glm::ivec2 to;
    engine::Ref<engine::SceneObject> piece;
  };
  std::vector<Step> steps;
};
ENGINE_DESCRIBE(NeonLine, (engine::Component), (lineBody, lineTip))

}  // namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze
