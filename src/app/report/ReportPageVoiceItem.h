#pragma once

#include "content/progress/ProgressRecords.h"
#include "engine/routine/Task.h"
#include "engine/scene/Component.h"
#include "engine/sound/AudioClip.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// A recording of the child. Retries the download each second until it has a sound that can be played.
class ReportPageVoiceItem : public engine::Component {
 public:
  engine::Ref<engine::Text> question, voiceText;

  engine::Callback<std::shared_ptr<engine::AudioClip>> OnVoiceMessagePressed;

  void UpdateVisual(const ::LK::Core::LKReportExerciseData& exercise);
  /// Returns the recording's name in the cache: "42_123" for ".../123.mp3" of the child 42.
  std::string GetVoiceName() const;
  void OnVoiceTouch();

 private:
  engine::Routine LoadVoice();
  engine::Routine Download();
  /// Returns false if the bytes aren't a sound file.
  bool Take(std::span<const std::uint8_t> bytes);

  std::string url;
  engine::RoutineHandle loadVoiceRoutine;
  std::shared_ptr<engine::AudioClip> currentAudioClip;
};
ENGINE_DESCRIBE(ReportPageVoiceItem, (engine::Component), (question, voiceText, OnVoiceTouch))

}  // namespace Inkleaf
