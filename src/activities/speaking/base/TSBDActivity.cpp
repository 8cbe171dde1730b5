#include "activities/speaking/base/TSBDActivity.h"

#include "engine/stage/Picture.h"

namespace Inkleaf {

void TSBDActivity::Read(const OpenVoiceLessonModule& module) {
  OpenQuestionActivity::Read(module);
  DealCards(module.optionList);
}

void TSBDActivity::OnScoreCallback(const KeywordHits& hits, float) {
  MarkNamedCards(hits);
  if (CountUnnamed() == 0) recordManager->RecordEnd();
}

engine::Routine TSBDActivity::ChangeVisualForFeedback() {
  if (CountUnnamed() < std::ssize(cards)) co_await engine::Seconds(0.8);  // time to see the last mark
  co_await MakeRoomForAnswer();
  feedbackText->Object().SetActive(!feedbackText->text.empty());
  ShowFeedbackPicture();
}

void TSBDActivity::ResetVisualForRestartGame() {
  OpenQuestionActivity::ResetVisualForRestartGame();
  ResetCards();
  feedbackText->Object().SetActive(false);
  background->SetPicture(lessonModule->backgroundPic);
}

}  // namespace Inkleaf
