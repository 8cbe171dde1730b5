#include "activities/general/parts/QuestionCard.h"

#include "engine/sound/SpokenLine.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

std::string TextOrWords(const std::string& text, const engine::Asset<SoundInfo>& sound) {
  if (!text.empty() || !sound) return text;
  const auto line = engine::SpokenLine::Read(sound->name);
  return line ? line->text : text;
}

void QuestionCard::Initialize(engine::Callback<CompEvent> handle) {
  ActivityChildComponent::Initialize(std::move(handle));
  if (questionSound || !questionText.empty()) SetQuestion(questionText, questionSound);
}

void QuestionCard::SetQuestion(std::string words, engine::Asset<SoundInfo> sound) {
  questionText = std::move(words);
  questionSound = std::move(sound);
  if (voiceButton) voiceButton->SetSoundInfo(questionSound);
  if (text) text->SetText(TextOrWords(questionText, questionSound));
}

}  // namespace Inkleaf
