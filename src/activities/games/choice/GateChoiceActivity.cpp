#include "activities/games/choice/GateChoiceActivity.h"

#include "activities/general/parts/AutoResizeChoiceItem.h"
#include "activities/general/parts/CheckPoint.h"
#include "activities/general/parts/QuestionCard.h"
#include "common/effects/EffectPlayer.h"
#include "engine/assets/Template.h"
#include "engine/ui/Text.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/sound/GeneralSoundPlayer.h"

namespace ZM::LK::LessonModulize {

using engine::Include;
using engine::SceneObject;
using Inkleaf::GameOption;
using Inkleaf::TextOrWords;

namespace {
constexpr const char *kRight = "0", *kWrong = "1";
}

void GateChoiceActivity::Ask(const std::string& words, const SoundAsset& sound, const PictureAsset& picture,
                             int correctOptionCount) {
  if (text) text->SetText(TextOrWords(words, sound));
  if (voiceButton) voiceButton->SetSoundInfo(sound);
  if (backgroundSvg) backgroundSvg->SetPicture(picture);
  if (checkPoint) {
    checkPoint->Object().SetActive(correctOptionCount > 1);
    checkPoint->Setup(correctOptionCount);
  }
  AttachArea& area = *Game().areas.at(0);
  area.attachKey = kRight;
  area.maxItemCount = correctOptionCount;
}

void GateChoiceActivity::DealCards(const std::vector<GameOption>& gameOptionList) {
  options = gameOptionList;
  for (const GameOption& option : options) {
    SceneObject& card = AddItem(*choiceItemTemplate, option.icon, option.isCorrect ? kRight : kWrong).Object();
    auto& face = card.Need<Lesson::DataInjecterNS::AutoResizeChoiceItem>();
    const std::string& character = option.character.CharacterName;
    const bool written = !character.empty() && face.characterCreator;
    face.SetData(written ? PictureAsset() : option.icon, option.text, {}, -1, {}, {});
    if (!written) continue;
    card.SetName(character);
    face.SetData(character, option.shownStrokes, option.text, {}, -1, {}, {}).Forget();
  }
  choiceItemLayoutManager->ShrinkToFit(Game().allItems);
  choiceItemLayoutManager->Deal(Game().allItems);
}

void GateChoiceActivity::FillScroll(const PictureAsset& picture, const std::string& words, const SoundAsset& sound) {
  if (!feedbackVisual) return;
  const engine::Ref label = feedbackVisual->GetBelow<engine::Text>(Include::Inactive);
  label->SetText(TextOrWords(words, sound));
  const engine::Ref background = label->Object().Parent()->Find("Background");
  background->Need<engine::Picture>().SetPicture(picture);
  // Without a picture, the text is in the middle of the scroll.
  if (!picture) label->GetTransform().SetLocalPosition(background->transform.LocalPosition());
}

void GateChoiceActivity::OnDragStart(AttachItem& card) {
  if (SceneObject* label = card.Object().Find("Visual/Text")) label->SetActive(false);
  Core::ActivitySoundManager::Play(OptionOf(card).dragSound);
}

void GateChoiceActivity::OnPutBack(AttachItem& card) {
  if (SceneObject* label = card.Object().Find("Visual/Text")) label->SetActive(true);
}

void GateChoiceActivity::ShowReceived(const GameOption& option) {
  if (feedbackBackgroundSvg && backgroundSvg) backgroundSvg->SetPicture(feedbackBackgroundSvg);
  if (!option.feedbackSvg || !choiceFeedbackSvg) return;
  engine::Picture& left = engine::Duplicate(*choiceFeedbackSvg);
  left.SetPicture(option.feedbackSvg);
  NameAfter(left.Object(), option.feedbackSvg);
}

void GateChoiceActivity::PlayFinishEffect() {
  Core::GeneralSoundPlayer::PlaySound("LK_SFX_Right02");
  finishEffectPlayer->Play(0);
}

}  // namespace ZM::LK::LessonModulize
