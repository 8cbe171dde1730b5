#pragma once

#include "activities/games/maze/MazeBoard.h"
#include "common/effects/EffectPlayer.h"
#include "engine/stage/Picture.h"
#include "engine/tween/Tween.h"

namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze {

enum class GridDirections { Left = 1, Right = 2, Up = 4, Down = 8 };
ENGINE_DESCRIBE_ENUM(GridDirections, Left, Right, Up, Down)

/// The stones on one side of a cell.
class SwipeMazeBorder : public engine::Component {
 public:
  GridDirections directions = GridDirections::Left;

  /// The offset to the cell on the other side of the border.
  glm::ivec2 Offset() const;
  void Fade(bool isFadeIn);

 private:
  engine::Tween fadeTween;
};
ENGINE_DESCRIBE(SwipeMazeBorder, (engine::Component), (directions, Fade))

class SwipeMazeBorderController : public engine::Component {
 public:
  /// Keeps only the borders at the edge of the grid. They are invisible until they fade in.
  void SetBorders(const MazeBoard& board, glm::ivec2 index);
  void Fade(bool isFadeIn);
};
ENGINE_DESCRIBE(SwipeMazeBorderController, (engine::Component), (Fade))

/// The graphics of a cell, one unit wide and high. On the same object as a receiver and a collider.
class Cell : public engine::Component {
 public:
  engine::Ref<SwipeMazeBorderController> bordersController;
  engine::Ref<engine::Picture> content;
  std::vector<engine::Asset<engine::VectorPicture>> obstacles;       // only for mazes that have some
  std::vector<engine::Ref<Inkleaf::EffectPlayer>> effectPlayerList;  // one for each colour

  void Setup(const MazeBoard& board, glm::ivec2 index);
  glm::ivec2 Index() const { return cellIndex; }
  /// Lets the cell glow in a colour. Without a colour, the glow ends.
  void Glow(std::optional<int> colorId);

 private:
  glm::ivec2 cellIndex{-1};
  engine::Ref<Inkleaf::EffectPlayer> glow;
};
ENGINE_DESCRIBE(Cell, (engine::Component), (bordersController, content, obstacles, effectPlayerList))

}  // namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze
