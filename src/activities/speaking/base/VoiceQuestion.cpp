#include "activities/speaking/base/VoiceQuestion.h"

#include "activities/general/parts/QuestionCard.h"
#include "engine/stage/Picture.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

void VoiceQuestion::ShowOn(engine::Text* text, PlayVoiceButton* voiceButton, engine::Picture* picture) const {
  if (text) text->SetText(TextOrWords(QuestionText, QuestionSound));
  if (voiceButton) voiceButton->SetSoundInfo(QuestionSound);
  if (picture && PictureSvg) picture->SetPicture(PictureSvg);
}

}  // namespace Inkleaf
