#include "activities/games/maze/Cell.h"

namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze {

glm::ivec2 SwipeMazeBorder::Offset() const {
  using enum GridDirections;
  return {(directions == Right) - (directions == Left), (directions == Up) - (directions == Down)};
}

void SwipeMazeBorder::Fade(bool isFadeIn) {
  fadeTween.Kill();
  fadeTween = engine::Tween::Fade(Object(), isFadeIn ? 1 : 0, 0.3);
}

void SwipeMazeBorderController::SetBorders(const MazeBoard& board, glm::ivec2 index) {
  for (auto* border : Object().GetAllBelow<SwipeMazeBorder>(engine::Include::Inactive)) {
    border->Object().SetActive(board.At(index + border->Offset()).CellState == CellStateEnum::Disable);
    border->Object().Need<engine::Graphic>().tint.a = 0;
  }
}

void SwipeMazeBorderController::Fade(bool isFadeIn) {
  for (auto* border : Object().GetAllBelow<SwipeMazeBorder>(engine::Include::Inactive)) border->Fade(isFadeIn);
}

void Cell::Setup(const MazeBoard& board, glm::ivec2 index) {
  cellIndex = index;
  bordersController->SetBorders(board, index);
  const CellBasicProperty property = board.At(index);
  const bool isBlocked = property.CellState == CellStateEnum::Blocker;
  content->Object().SetActive(isBlocked);
  if (!isBlocked) return;
  if (obstacles.empty()) throw std::invalid_argument("the maze has an obstacle, but its cells have no \"obstacles\"");
  content->picture = obstacles[std::min<std::size_t>(property.ObstacleId, obstacles.size() - 1)];
}

void Cell::Glow(std::optional<int> colorId) {
  Inkleaf::EffectPlayer* next = nullptr;
  if (colorId && !effectPlayerList.empty()) next = effectPlayerList[*colorId % effectPlayerList.size()].Get();
  if (next == glow.Get()) return;
  if (glow) glow->Stop();
  glow = next;
  if (glow) glow->Play(0);
}

}  // namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze
