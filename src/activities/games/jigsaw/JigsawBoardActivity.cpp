#include "activities/games/jigsaw/JigsawBoardActivity.h"

#include "common/objects/CommonLayout.h"
#include "lesson/sound/GeneralSoundPlayer.h"
#include "lesson/sound/SoundNameConst.h"

#include <fmt/format.h>

namespace Inkleaf::Activity::Jigsaw {

using namespace engine;
using ZM::LK::Core::GeneralSoundPlayer;
namespace SoundNameConst = ZM::LK::Core::SoundNameConst;

std::vector<Ref<LKJigsawItem>> JigsawBoardActivity::Pieces() const {
  auto pieces = items;
  pieces.insert(pieces.end(), jamItems.begin(), jamItems.end());
  return pieces;
}

int JigsawBoardActivity::NumberOf(const LKJigsawItem& item) const {
  const auto pieces = Pieces();
  return static_cast<int>(std::ranges::find(pieces, &item, &Ref<LKJigsawItem>::Get) - pieces.begin());
}

void JigsawBoardActivity::LayoutItems() {
  constexpr std::size_t least = 4;
  const auto pieces = Pieces();
  if (pieces.size() < least || pieces.size() >= least + layoutParents.size()) {
    throw std::invalid_argument(fmt::format("{}: a jigsaw has {} to {} pieces, not {}", lessonModule->ActivityName(),
                                            least, least + layoutParents.size() - 1, pieces.size()));
  }
  CommonUtils::LayoutAsChildTransform(pieces, *layoutParents[pieces.size() - least], true, true);
}

void JigsawBoardActivity::Initialize() {
  PracticeActivity::Initialize();
  board = JigsawBoard(static_cast<int>(areas.size()));
  for (const auto& piece : Pieces()) {
    piece->Setup();
    piece->OnDragStartEvent.Add(this, &JigsawBoardActivity::OnItemDragStart);
    piece->OnDragEndEvent.Add(this, &JigsawBoardActivity::OnItemDragEnd);
    piece->OnArrived.Add(this, &JigsawBoardActivity::OnItemArrived);
  }
  DoToggleEnable(false);
}

void JigsawBoardActivity::StartPractice() {
  PracticeActivity::StartPractice();
  DoToggleEnable(true);
}

void JigsawBoardActivity::DoToggleEnable(bool enable) {
  PracticeActivity::DoToggleEnable(enable);
  for (const auto& piece : Pieces()) piece->ToggleEnable(enable && IsPractising());
}

void JigsawBoardActivity::OnItemDragEnd(LKJigsawItem& item) {
  const auto target =
      std::ranges::find_if(areas, [&](const auto& area) { return area->IsOverlap(item.GetTransform().Position()); });
  const std::optional<int> occupant =
      board.Place(NumberOf(item), target == areas.end() ? JigsawBoard::Tray : static_cast<int>(target - areas.begin()));
  Send(item);
  if (occupant) Send(*Pieces()[*occupant]);
}

void JigsawBoardActivity::Send(LKJigsawItem& item) {
  const int area = board.AreaOf(NumberOf(item));
  if (area == JigsawBoard::Tray) {
    item.MoveBack();
  } else {
    areas[area]->AttachItem(item);
  }
}

std::optional<ZM::LK::Core::NextMove> JigsawBoardActivity::FindNextMove() const {
  const std::optional<int> open = board.NextOpenArea();
  if (!open || judging.IsRunning()) return {};
  return ZM::LK::Core::NextMove::Drag(*items[*open], areas[*open]->GetTransform().Position(), board.RightPieces());
}

void JigsawBoardActivity::CheckIsFinished() {
  if (judging.IsRunning() || !IsPractising() || !board.IsFull()) return;
  // If a piece is moving or was picked up again, this function is called again when the piece arrives.
  const bool settled = std::ranges::all_of(Pieces(), [this](const auto& piece) {
    return piece->IsAtRest() || board.AreaOf(NumberOf(*piece)) == JigsawBoard::Tray;
  });
  if (settled) judging = Start(Judge());
}

Routine JigsawBoardActivity::Judge() {
  for (const auto& piece : Pieces()) piece->ForceStopDragging();
  DoToggleEnable(false);
  if (whiteEffect) whiteEffect->Play(0);
  GeneralSoundPlayer::PlaySound(SoundNameConst::JigsawCheck);
  co_await Tween::ShakeRotation(*jigsawArea, {0, 0, -10}, 0.3, {.vibrato = 20, .randomness = 20}).Loops(3);
  if (whiteEffect) whiteEffect->Stop();

  if (board.NextOpenArea()) {
    GeneralSoundPlayer::PlaySound(SoundNameConst::JigsawWrong);
    for (int wrong : board.TakeOutWrong()) Pieces()[wrong]->JumpBack();
    co_return DoToggleEnable(true);
  }
  GeneralSoundPlayer::PlaySound(SoundNameConst::JigsawCorrect);
  fireworkEffect->Play(0);
  co_await PlayFeedback();
  fireworkEffect->Stop();
  CheckRewardAndFinish();
}

}  // namespace Inkleaf::Activity::Jigsaw
