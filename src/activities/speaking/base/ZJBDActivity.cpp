#include "activities/speaking/base/ZJBDActivity.h"

#include "activities/general/parts/QuestionCard.h"
#include "engine/stage/Picture.h"

namespace Inkleaf {

engine::Routine ZJBDActivity::ChangeVisualForFeedback() {
  voiceButton->Object().SetActive(false);
  questionText->SetText(TextOrWords(lessonModule->feedbackText, lessonModule->feedbackSound));
  ShowFeedbackPicture();
  co_await engine::Seconds(0.5);
}

void ZJBDActivity::ResetVisualForRestartGame() {
  OpenQuestionActivity::ResetVisualForRestartGame();
  voiceButton->Object().SetActive(true);
  questionText->SetText(TextOrWords(questionStr, questionSound));
  background->SetPicture(lessonModule->backgroundPic);
}

}  // namespace Inkleaf
