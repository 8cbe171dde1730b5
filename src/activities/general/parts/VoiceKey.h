#pragma once

#include "lesson/runner/practice/ActivityChildComponent.h"
#include "lesson/touch/TapChecker.h"
#include "sound/SoundInfo.h"

namespace Inkleaf {

/// The base of buttons that play a voice. In one activity only one of them plays at a time, and none while the child
/// is recorded or after the practice.
class VoiceKey : public ActivityChildComponent, public ZM::LK::Core::Speaks {
 public:
  engine::Asset<SoundInfo> soundInfo;
  engine::Ref<ZM::LK::Core::TapChecker> tapChecker;  // default: the first on its object or below

  void SetSoundInfo(engine::Asset<SoundInfo> sound) { soundInfo = std::move(sound); }
  bool IsPlaying() const { return static_cast<bool>(playing); }
  void StopSound();

  void Initialize(engine::Callback<CompEvent> handle) override;
  void HandleCompEvent(CompEvent compEvent) override;
  void OnFrame() override;

 protected:
  /// Stops all voice buttons, and returns the length of its own sound in seconds.
  float Speak();
  virtual void OnTapped() = 0;
  virtual void ShowSpeaking(bool speaking) = 0;
  void RefreshEnable() override;

 private:
  void HandleTap(const ZM::LK::Core::TapInfo&);

  engine::Asset<SoundInfo> playing;
  double hearsAgain = 0;  // the time from which a tap counts again
};
ENGINE_DESCRIBE(VoiceKey, (ActivityChildComponent, ZM::LK::Core::Speaks), (soundInfo, tapChecker, StopSound))

}  // namespace Inkleaf
