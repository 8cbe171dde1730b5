#pragma once

#include "engine/fields/Describe.h"

namespace ZM::LK::Core {

/// What the parts of an activity tell each other.
enum class CompEvent { PracticeStart, PracticeEnd, RecordStart, RecordEnd, StopSoundPlay, QuestionVoiceFinish };
ENGINE_DESCRIBE_ENUM(CompEvent, PracticeStart, PracticeEnd, RecordStart, RecordEnd, StopSoundPlay, QuestionVoiceFinish)

/// An activity that passes them on to all of its parts.
struct SendsCompEvents {
  virtual ~SendsCompEvents() = default;
  virtual void SendCompEvent(CompEvent event) = 0;
};

/// Who has something to say: the voice button of a question.
struct Speaks {
  virtual ~Speaks() = default;
  /// Answers how many seconds it takes.
  virtual float PlaySound() = 0;
};

}  // namespace ZM::LK::Core
