#include "activities/speaking/base/VoiceQuestion.h"

#include "activities/general/parts/QuestionCard.h"
#include "engine/stage/Picture.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

std::string VoiceQuestion::Words() const { return TextOrWords(QuestionText, QuestionSound); }

void VoiceQuestion::ShowOn(engine::Text* text, PlayVoiceButton* voiceButton, engine::Picture* picture) const {
  if (text) text->SetText(Words());
  if (voiceButton) voiceButton->SetSoundInfo(QuestionSound);
  if (picture && PictureSvg) picture->SetPicture(PictureSvg);
}

}  // namespace Inkleaf
