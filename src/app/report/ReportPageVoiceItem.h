#pragma once

#include "content/progress/ProgressRecords.h"
#include "engine/routine/Task.h"
#include "engine/scene/Component.h"
#include "engine/sound/AudioClip.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// Something that the child has said. It fetches the recording, each second anew until it has one that can be played.
class ReportPageVoiceItem : public engine::Component {
 public:
  engine::Ref<engine::Text> question, voiceText;

  engine::Callback<std::shared_ptr<engine::AudioClip>> OnVoiceMessagePressed;

  void UpdateVisual(const ::LK::Core::LKReportExerciseData& exercise);
  /// In the cache: "42_123" for ".../123.mp3" of the child 42.
  std::string GetVoiceName() const;
  void OnVoiceTouch();

 private:
  engine::Routine LoadVoice();
  engine::Routine Download();
  /// False where the bytes are no sound.
  bool Take(std::span<const std::uint8_t> bytes);

  std::string url;
  engine::RoutineHandle loadVoiceRoutine;
  std::shared_ptr<engine::AudioClip> currentAudioClip;
};
ENGINE_DESCRIBE(ReportPageVoiceItem, (engine::Component), (question, voiceText, OnVoiceTouch))

}  // namespace Inkleaf
