#include "activities/games/jigsaw/JigsawActivity.h"

#include "activities/general/parts/QuestionCard.h"
#include "common/objects/CommonLayout.h"
#include "lesson/runner/practice/FirstTimeFlag.h"
#include "lesson/runner/rewards/RewardSystem.h"
#include "lesson/stage/LessonUtils.h"

#include <fmt/format.h>

namespace ZM::LK::LessonModulize {

using namespace engine;
using Core::HintItemState;
using Inkleaf::Activity::Jigsaw::JigsawBoard;

namespace {

Inkleaf::FirstTimeFlag FlagOf(const Inkleaf::LessonModule& module) { return {module.activityType, "LKJigsawActivity"}; }
Picture& IconOf(const Component& piece) { return piece.Object().NeedChild("Icon").Need<Picture>(); }

}  // namespace

void JigsawActivity::Read(const Inkleaf::JigsawGameModule& module) {
  const int count = module.correctCount;
  if ((count != 4 && count != 6) || count > std::ssize(module.itemSvgAssetList)) {
    throw std::invalid_argument(fmt::format("{}: expected a correctCount of 4 or 6 and as many pieces, not {} and {}",
                                            module.ActivityName(), count, module.itemSvgAssetList.size()));
  }
  poemText->SetText(Inkleaf::TextOrWords(module.poemText, module.poemSound));
  VerseVoiceButton->SetSoundInfo(module.poemSound);
  FullJigsaw->picture = model->picture = module.finalFeedbackSvg;
  cardBG_2X2->SetActive(count == 4);
  cardBG_3X2->SetActive(count == 6);

  areaTemplate->Object().Need<BoxCollider>().size.x *= 4.f / count;
  for (int i = 1; i <= count; ++i)
    areas.emplace_back(&Duplicate(*areaTemplate))->Object().SetName(fmt::format("Area{}", i));
  Inkleaf::CommonUtils::LayoutAsChildTransform(areas, count == 4 ? *areaLayOut_2X2 : *areaLayOut_3X2, false);

  for (int number = 1; const auto& picture : module.itemSvgAssetList) {
    LKJigsawItem& piece = Duplicate(*itemTemplate);
    (number <= count ? items : jamItems).emplace_back(&piece);
    piece.Object().SetName(fmt::format("Piece{}", number++));
    IconOf(piece).picture = picture;
  }
  LayoutItems();
  itemTemplate->Object().SetActive(false);
}

void JigsawActivity::StartPractice() {
  JigsawBoardActivity::StartPractice();
  Core::LessonUtils::Instance()->ToggleStarSpot(true, jigsawArea->transform.Position());
  VerseVoiceButton->PlaySound();
  if (IsFirstTimeDoActivity()) TeachAfter(0);

  std::vector<Ref<SceneObject>> hintItems;
  for (const auto& piece : Pieces()) hintItems.emplace_back(&piece->Object());
  hintBehavior->StartHint(hintItems);
}

void JigsawActivity::OnItemDragStart(LKJigsawItem& item) {
  hintBehavior->SetItemState(&item.Object(), HintItemState::Idle);
}

void JigsawActivity::OnItemArrived(LKJigsawItem& item) {
  if (board.AreaOf(NumberOf(item)) == JigsawBoard::Tray)
    hintBehavior->SetItemState(&item.Object(), HintItemState::Hint);
  JigsawBoardActivity::OnItemArrived(item);
}

Routine JigsawActivity::PlayFeedback() {
  hintBehavior->CloseHint();
  Core::LessonUtils::Instance()->ToggleStarSpot(false);
  for (const auto& piece : Pieces()) Tween::Fade(IconOf(*piece), 0, 1);
  for (const auto& cuts : {cardBG_2X2, cardBG_3X2}) Tween::Fade(*cuts, 0, 1);
  co_await Tween::Fade(*FullJigsaw, 1, 1);
  fireworkEffect->Stop();
  co_await Seconds(Inkleaf::RewardSystem::Instance().PlayRewardSound(GetStarNum()));
  for (const auto& piece : jamItems) piece->Object().SetActive(false);
  co_await Tween::Move(*poemAndPic, Axis::X, 3.33f, 0.5);
  co_await Seconds(VerseVoiceButton->PlaySound());
}

bool JigsawActivity::IsFirstTimeDoActivity() { return FlagOf(*lessonModule).IsFirstTime(); }
void JigsawActivity::SetAlreadyDoActivity() { FlagOf(*lessonModule).SetDone(); }

}  // namespace ZM::LK::LessonModulize
