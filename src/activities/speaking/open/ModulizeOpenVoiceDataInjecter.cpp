#include "activities/speaking/open/ModulizeOpenVoiceDataInjecter.h"

#include "activities/general/parts/QuestionCard.h"
#include "activities/general/seek/Finding.h"
#include "engine/tween/Tween.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

using namespace engine;

namespace {
constexpr float kOutOfSight = 3;  // how far below their positions the two buttons wait
}

void ModulizeOpenVoiceDataInjecter::Read(const OpenVoiceLessonModule& module) {
  DealCards(module.optionList);
  auto& activity = Object().Need<OpenVoiceActivity>();
  activity.question = module.questionText;
  activity.questionSound = module.questionSound;
  activity.promptSound = module.promptSound;
  activity.background = module.backgroundPic;
  activity.scoreStandard.keywords = AllKeywords();
  feedbackText->SetText(TextOrWords(module.feedbackText, module.feedbackSound));
  for (SceneObject* key : EndButtons()) {
    key->transform.SetLocalPosition(key->transform.LocalPosition() - glm::vec3(0, kOutOfSight, 0));
  }
}

std::array<SceneObject*, 2> ModulizeOpenVoiceDataInjecter::EndButtons() const {
  const auto& activity = Object().Need<OpenVoiceActivity>();
  return {&activity.retryButton->Object(), &activity.finishButton->Object()};
}

void ModulizeOpenVoiceDataInjecter::OnPlayRecordButtonTap() {
  if (std::exchange(hasShowEndButtons, true)) return;
  if (listenHint) listenHint->SetActive(false);
  for (SceneObject* key : EndButtons()) {
    Tween::MoveLocal(*key, Axis::Y, key->transform.LocalPosition().y + kOutOfSight, 0.3).Ease(Ease::OutCubic);
  }
}

Routine ModulizeOpenVoiceDataInjecter::PlayFeedBack(Callback<> callback) {
  co_await Seconds(ZM::LK::Lesson::Finding::Celebrate(*finishEffect, GetStarNum()));
  if (CountsCards()) {
    co_await MakeRoomForAnswer();
    feedbackText->Object().SetActive(!feedbackText->text.empty());
  } else if (!feedbackText->text.empty()) {
    Object().Need<OpenVoiceActivity>().questionText->SetText(feedbackText->text);
  }
  if (lessonModule->feedbackPic) background->SetPicture(lessonModule->feedbackPic);
  co_await Seconds(0.5);
  co_await Seconds(ZM::LK::Core::ActivitySoundManager::Play(lessonModule->feedbackSound));
  callback();
}

}  // namespace Inkleaf
