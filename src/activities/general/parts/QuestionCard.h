#pragma once

#include "activities/general/parts/PlayVoiceButton.h"

#include <string>

namespace engine {
class Text;
}

namespace Inkleaf {

/// What to show for something that is said: the text where one is written, else the words of the spoken line.
std::string TextOrWords(const std::string& text, const engine::Asset<SoundInfo>& sound);

/// A question's words beside the key that says them: parts/Question. Left empty, it shows what others put there.
class QuestionCard : public ActivityChildComponent {
 public:
  std::string questionText;  // left out: the words of the sound
  engine::Asset<SoundInfo> questionSound;
  engine::Ref<PlayVoiceButton> voiceButton;
  engine::Ref<engine::Text> text;

  void SetQuestion(std::string words, engine::Asset<SoundInfo> sound);
  float PlayQuestionSound() { return voiceButton->PlaySound(); }

  void Initialize(engine::Callback<CompEvent> handle) override;
};
ENGINE_DESCRIBE(QuestionCard, (ActivityChildComponent), (questionText, questionSound, voiceButton, text))

}  // namespace Inkleaf
