#pragma once

#include "activities/general/parts/PlayVoiceButton.h"

#include <string>

namespace engine {
class Text;
}

namespace Inkleaf {

/// The text for a sound: the written text if there is one, otherwise that of the spoken line.
std::string TextOrWords(const std::string& text, const engine::Asset<SoundInfo>& sound);

/// The text of a question, and the button that says it: parts/Question. If it is left empty, other code can fill it.
class QuestionCard : public ActivityChildComponent {
 public:
  std::string questionText;  // default: the text of the sound
  engine::Asset<SoundInfo> questionSound;
  engine::Ref<PlayVoiceButton> voiceButton;
  engine::Ref<engine::Text> text;

  void SetQuestion(std::string words, engine::Asset<SoundInfo> sound);
  float PlayQuestionSound() { return voiceButton->PlaySound(); }

  void Initialize(engine::Callback<CompEvent> handle) override;
};
ENGINE_DESCRIBE(QuestionCard, (ActivityChildComponent), (questionText, questionSound, voiceButton, text))

}  // namespace Inkleaf
