#pragma once

#include "engine/fields/Describe.h"

namespace ZM::LK::Core {

/// The events that the parts of an activity send each other.
enum class CompEvent { PracticeStart, PracticeEnd, RecordStart, RecordEnd, StopSoundPlay, QuestionVoiceFinish };
ENGINE_DESCRIBE_ENUM(CompEvent, PracticeStart, PracticeEnd, RecordStart, RecordEnd, StopSoundPlay, QuestionVoiceFinish)

/// The interface of an activity, which passes these events on to all of its parts.
struct SendsCompEvents {
  virtual ~SendsCompEvents() = default;
  virtual void SendCompEvent(CompEvent event) = 0;
};

/// The interface of a component that can speak, such as the voice button of a question.
struct Speaks {
  virtual ~Speaks() = default;
  /// Returns the length of the sound in seconds.
  virtual float PlaySound() = 0;
};

}  // namespace ZM::LK::Core
