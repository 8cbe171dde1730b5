#pragma once

#include "activities/games/maze/Cell.h"
#include "activities/games/maze/Insect.h"
#include "input/ZMRaycastHit.h"

#include <set>

namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze {

/// Builds a maze around its middle, passes one finger's moves to its board, and shows the result.
class SwipeMazeController : public engine::Component {
 public:
  Inkleaf::SoundAsset droppedSound;
  engine::Ref<engine::SceneObject> grid, insectRoot;
  engine::Asset<Inkleaf::SwipeMazeConfig> swipeMazeConfiguration;
  engine::Asset<engine::Template> swipeMazeItem;
  std::vector<engine::Asset<engine::Template>> cellTemplates;  // two alternate like a chessboard

  engine::Event<> OnConnected, OnGameFinished;
  std::set<std::string> playedSoundList;  // the voices that were heard

  /// Creates the maze. Throws if the configuration isn't valid.
  void Setup();
  /// Lets the borders fade in, and accepts touches.
  void Open();
  const std::vector<engine::Ref<Insect>>& GetInsectList() const { return insects; }
  const MazeBoard& Board() const { return board; }
  Cell& CellAt(glm::ivec2 index) const;

 private:
  void OnCellTouchDown(const Inkleaf::ZMRaycastHit& hit);
  void OnCellTouching(const Inkleaf::ZMRaycastHit& hit);
  void OnRelease(Inkleaf::ZMTouch& touch);
  void Show(const MazeBoard::Answer& answer);

  MazeBoard board;
  std::vector<engine::Ref<Cell>> cells;
  std::vector<engine::Ref<Insect>> insects;
  int fingerId = Inkleaf::ZMTouch::NoFinger;  // the finger that has drawn last
};
ENGINE_DESCRIBE(SwipeMazeController, (engine::Component),
                (droppedSound, grid, insectRoot, swipeMazeConfiguration, swipeMazeItem, cellTemplates))

}  // namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze
