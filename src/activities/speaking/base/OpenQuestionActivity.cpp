#include "activities/speaking/base/OpenQuestionActivity.h"

#include "activities/general/parts/QuestionCard.h"
#include "engine/stage/Picture.h"

namespace Inkleaf {

void OpenQuestionActivity::Read(const OpenVoiceLessonModule& module) {
  questionStr = module.questionText;
  questionSound = module.questionSound;
  promptSound = module.promptSound;
  finalFeedbackSound = module.feedbackSound;
  feedbackText->SetText(TextOrWords(module.feedbackText, module.feedbackSound));
  background->SetPicture(module.backgroundPic);
}

void OpenQuestionActivity::ShowFeedbackPicture() {
  if (lessonModule->feedbackPic) background->SetPicture(lessonModule->feedbackPic);
}

}  // namespace Inkleaf
