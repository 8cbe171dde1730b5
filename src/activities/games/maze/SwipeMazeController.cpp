#include "activities/games/maze/SwipeMazeController.h"

#include "activities/games/maze/GridUtility.h"
#include "input/ZMInput.h"
#include "input/ZMRaycastReceiver.h"
#include "lesson/sound/ActivitySoundManager.h"

#include <fmt/format.h>

namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze {

using namespace engine;
using Inkleaf::ZMRaycastHit;
using ZM::LK::Core::ActivitySoundManager;

void SwipeMazeController::Setup() {
  board = MazeBoard(swipeMazeConfiguration->CellsInfos());
  const glm::vec2 cellSize{swipeMazeConfiguration->cellWidth, swipeMazeConfiguration->cellHeight};
  const auto make = [&](const Template& original, SceneObject& root, glm::ivec2 index, std::string name) -> auto& {
    SceneObject& made = original.Make(&root);
    made.SetName(std::move(name));
    made.transform.SetLocalPosition(GridUtility::CalculateLocalPositionByIndex(index, board.Size(), cellSize));
    made.transform.SetLocalScale({cellSize, 1});
    return made;
  };

  for (int x = 0; x < board.Size().x; ++x) {
    for (int y = 0; y < board.Size().y; ++y) {
      const CellBasicProperty property = board.At({x, y});
      if (property.CellState == CellStateEnum::Disable) continue;
      const Template& soil = *cellTemplates.at((x + y) % std::max<std::size_t>(cellTemplates.size(), 1));
      cells.emplace_back(&make(soil, *grid, {x, y}, fmt::format("Cell_{}_{}", x, y)).Need<Cell>())
          ->Setup(board, {x, y});

      if (property.CellState != CellStateEnum::Insect) continue;
      const std::string name = fmt::format("Insect{}_{}", property.ClueId + 1, property.InsectId);
      Insect& insect = *insects.emplace_back(&make(*swipeMazeItem, *insectRoot, {x, y}, name).Need<Insect>());
      insect.InsectID = property.InsectId;
      insect.ClueID = property.ClueId;
      insect.OriginIndex = {x, y};
    }
  }
  if (insects.empty()) throw std::invalid_argument("a maze needs a pair to connect, but this one has none");
}

void SwipeMazeController::Open() {
  for (const auto& cell : cells) {
    cell->bordersController->Fade(true);
    auto& receiver = cell->Object().Need<Inkleaf::ZMRaycastReceiver>();
    receiver.OnTouch.Add(this, &SwipeMazeController::OnCellTouchDown);
    receiver.OnTouching.Add(this, &SwipeMazeController::OnCellTouching);
  }
  Inkleaf::ZMInput::Instance().OnTouchUp.Add(this, &SwipeMazeController::OnRelease);
}

Cell& SwipeMazeController::CellAt(glm::ivec2 index) const {
  const auto found = std::ranges::find_if(cells, [&](const auto& cell) { return cell->Index() == index; });
  return *cells.at(found - cells.begin());
}

void SwipeMazeController::OnCellTouchDown(const ZMRaycastHit& hit) {
  if (board.Drawing() || board.IsSolved()) return;
  fingerId = hit.touch->fingerId;
  Show(board.Press(hit.raycastReceiver->Object().Need<Cell>().Index()));
}

void SwipeMazeController::OnCellTouching(const ZMRaycastHit& hit) {
  if (!board.Drawing() || hit.touch->fingerId != fingerId) return;
  const Cell& cell = hit.raycastReceiver->Object().Need<Cell>();
  Show(board.Move(cell.Index(), cell.GetTransform().InPlane(hit.worldPosition)));
}

void SwipeMazeController::OnRelease(Inkleaf::ZMTouch& touch) {
  if (board.Drawing() && touch.fingerId == fingerId) Show(board.Release());
}

void SwipeMazeController::Show(const MazeBoard::Answer& answer) {
  if (answer.dropped) ActivitySoundManager::Play(droppedSound);
  bool joined = false;
  for (const auto& insect : insects) {
    const int clue = insect->ClueID;
    const MazeBoard::Path& line = board.Line(clue);
    const bool owns = !line.empty() && line.front() == insect->OriginIndex;
    insect->neonLine->Show(std::span(line).first(owns ? line.size() : 0),
                           board.Drawing() == clue ? std::optional(board.Tip()) : std::nullopt);
    if (answer.voice == insect->OriginIndex && insect->sound) {
      ActivitySoundManager::Play(insect->sound);
      playedSoundList.insert(insect->sound->name);
    }
    if (owns && board.IsConnected(clue) && !insect->IsConnected()) {
      joined = true;
      for (glm::ivec2 index : line) CellAt(index).Glow(insect->colorId);
    }
    insect->SetConnected(board.IsConnected(clue));
  }
  for (const auto& cell : cells) {
    const int clue = board.At(cell->Index()).ClueId;
    if (clue < 0 || !board.IsConnected(clue)) cell->Glow({});
  }
  if (joined && board.IsSolved()) OnGameFinished();
  if (joined) OnConnected();
}

}  // namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze
