#include "activities/games/choice/DragChoiceActivity.h"

#include "activities/general/parts/CheckPoint.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/strokes/SVGCharacterCreator.h"

namespace ZM::LK::LessonModulize {

using engine::Ref;
using engine::Routine;

void DragChoiceActivity::Read(const Inkleaf::AttachGameModule& module) {
  ReadQuestion(module);
  if (character.CharacterName.empty()) character = module.character;
  missingStrokes = module.shownStrokes;
  if (backgroundCharacter && !character.CharacterName.empty()) DrawCharacter().Forget();
}

engine::Task<> DragChoiceActivity::DrawCharacter() {
  const Ref<DragChoiceActivity> alive = this;
  (void)co_await backgroundCharacter->Setup(character.CharacterName, "", false);
  if (alive) ColorStrokes();
}

void DragChoiceActivity::ColorStrokes() {
  constexpr engine::Color kMissing{1, 0.58f, 0.49f, 0.5f};
  backgroundCharacter->UpdateCharacterColor(backgroundCharacter->characterColor);
  for (const int number : missingStrokes) backgroundCharacter->SetStrokeColor(number - 1, kMissing);
}

std::string DragChoiceActivity::FirstTimeKey() const {
  const std::string& type = lessonModule->activityType;
  if (type == "拖图单选" || type == "拖图复选") return type + "DragChoiceActivity";
  return type == "拼拼汉字" ? type + "CombineCharacter" : "";
}

void DragChoiceActivity::StartPractice() {
  GateChoiceActivity::StartPractice();
  ToggleStarSpot(IsPractising());
}

void DragChoiceActivity::StartIdleHint() {
  hintBehavior->StartHint(AttachGame::GetOrderHintItemList(theGame->allItems), hintMode, isOneRow);
}

Routine DragChoiceActivity::OnSuccess(Ref<AttachArea>, Ref<AttachItem> card) {
  const Inkleaf::GameOption& option = OptionOf(*card);
  card->Object().SetActive(false);
  if (checkPoint) checkPoint->PlayNext();
  ShowReceived(option);
  if (backgroundCharacter && !option.character.CharacterName.empty()) {
    missingStrokes.clear();
    ColorStrokes();
  }
  co_await engine::Seconds(LengthOf(option.dragSound));
}

Routine DragChoiceActivity::OnGameEnd() {
  HideItems(false);
  if (feedbackVisual) {
    PlayFinishEffect();
    // An empty scroll would hide what the child has just made, and show nothing for it.
    const bool hasAnswer = lessonModule->finalFeedbackSvg || !lessonModule->finalFeedbackText.empty();
    co_await UnrollEndScroll(originVisual, hasAnswer ? feedbackVisual : nullptr);
  }
  co_await engine::Seconds(Core::ActivitySoundManager::Play(lessonModule->finalFeedbackSound));
}

}  // namespace ZM::LK::LessonModulize
