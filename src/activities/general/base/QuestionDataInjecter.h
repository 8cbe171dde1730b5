#pragma once

#include "activities/general/parts/QuestionCard.h"
#include "engine/ui/Text.h"
#include "lesson/runner/practice/DataInjecter.h"

namespace ZM::LK::Lesson::DataInjecterNS {

/// Only asks the question, for an activity whose things are in the template.
class QuestionDataInjecter : public Inkleaf::DataInjecter {
 public:
  std::string questionText;  // default: the text of the sound
  engine::Asset<Inkleaf::SoundInfo> questionSound;
  engine::Ref<Inkleaf::PlayVoiceButton> voiceButton;
  engine::Ref<engine::Text> text;

  void Inject(Inkleaf::PracticeActivity&) override {
    voiceButton->SetSoundInfo(questionSound);
    if (text) text->SetText(Inkleaf::TextOrWords(questionText, questionSound));
  }
  void OnStartPractice() override { voiceButton->PlaySound(); }
};
ENGINE_DESCRIBE(QuestionDataInjecter, (Inkleaf::DataInjecter), (questionText, questionSound, voiceButton, text))

}  // namespace ZM::LK::Lesson::DataInjecterNS
