#include "activities/speaking/film/VideoRecordActivity.h"

#include "activities/general/parts/QuestionCard.h"
#include "lesson/props/tweens/InteractTweener.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/sound/SoundNameConst.h"
#include "lesson/stage/LessonUtils.h"

namespace Inkleaf {

using namespace engine;
using namespace ZM::LK::Core;

void VideoRecordActivity::Read(const VideoRecordLessonModule& module) {
  questionStr = module.questionData.questionText;
  questionSound = module.questionData.questionSound;
  promptSound = module.promptSound;
  finalFeedbackSound = module.feedbackData.feedbackSound;
  feedbackText->SetText(TextOrWords(module.feedbackData.feedbackText, finalFeedbackSound));
  if (!module.keyword.empty()) keywordGroupArr = module.ParseKeywordData().groups;  // else any answer is right
  backgroundPic->Object().SetActive(module.questionData.useTransparentPic);
  ShowAnswer(false);
}

void VideoRecordActivity::ShowAnswer(bool on) {
  questionSceneObject->SetActive(!on);
  feedbackVisual->SetActive(on && !feedbackText->text.empty());
  backgroundPic->SetPicture(on ? lessonModule->feedbackData.pic : lessonModule->questionData.pic);
}

void VideoRecordActivity::PlayStarSpot() {
  if (showsStarSpot) GeneralRecordKeyWordsActivity::PlayStarSpot();
}

Routine VideoRecordActivity::ChangeVisualForFeedback() {
  ShowAnswer(true);
  co_await Seconds(0.5);
}

void VideoRecordActivity::HideFeedbackText() { ZM::LK::Utils::InteractTweener::FadeOut(*feedbackVisual); }

}  // namespace Inkleaf
