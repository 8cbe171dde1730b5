#pragma once

#include "engine/base/Callback.h"
#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

#include <optional>
#include <vector>

namespace ZM::LK::Core {
class SVGAnimator;
class TapChecker;
}  // namespace ZM::LK::Core

namespace Inkleaf {

class EffectPlayer;

/// The names are also those of the wave's animation clips.
enum class SoundWaveState { Idle, SlightShaking, Shaking, ViolentShaking };
ENGINE_DESCRIBE_ENUM(SoundWaveState, Idle, SlightShaking, Shaking, ViolentShaking)

/// The graphics of a recording: a count-down, a scroll on which the voice is drawn, and the buttons after the
/// recording. RecordManager controls it.
class RecordView : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> recordView, recordViewMoveIn, recordViewMoveOut;
  engine::Ref<engine::SceneObject> finishView;
  float finishViewRise = 3.33f;  // in the world
  engine::Ref<engine::SceneObject> soundWaveBeginPos;
  std::vector<engine::Ref<ZM::LK::Core::SVGAnimator>> soundWaveAnim;
  std::vector<engine::Ref<engine::SceneObject>> recordButtonUI;  // two blinking microphones and the tick
  engine::Ref<ZM::LK::Core::SVGAnimator> recordReception, trumpet;
  std::vector<engine::Ref<EffectPlayer>> voiceSpots;
  engine::Ref<EffectPlayer> replayEffect;
  std::vector<engine::Ref<engine::SceneObject>> countDownVisuals;
  engine::Ref<ZM::LK::Core::TapChecker> stopButton, finishButton, retryButton, playRecordButton;

  engine::Callback<> onStop;
  engine::Callback<> onFinish, onRetry, onPlayRecord;  // called only while the finish view is shown
  bool tapRecordButton = false;                        // the child has stopped the recording

  /// Shows the count-down, during which keywords don't count, and then the scroll.
  void StartAnim();
  bool IsCountingDown() const { return countingDown; }
  void HideRecordVisual();
  /// Ends the animations, but leaves the scroll visible.
  void HideRecordVisual(bool playReception);
  void SwitchRecordButtonUI(bool stopRecord);
  /// Sets whether the button shows a tick instead of the microphone.
  void OfferEnd(bool offered) { endOffered = offered; }
  /// Animates the button after a tap that doesn't end the recording.
  void Encourage();
  void ControlRecordReception(bool play);
  void PlaySoundWaveAnim(SoundWaveState state);
  void PlayVoiceSpots();
  void StopVoiceSpots();

  void ShowFinishVisual(bool autoPlayRecording);
  void HideFinishVisual();
  bool IsFinishViewShown() const { return isFinishViewShow; }
  /// Shows whether the recording is being played.
  void ChangeRecordView(bool autoPlayRecording);
  void PlayRePlayEffect();

  void OnCreated() override;
  void OnDisabled() override { EndCountDown(); }

 private:
  engine::Routine Show();
  void ShowKey(int shown);
  void EndCountDown();
  void Calm();
  void SlideFinishView(bool up);

  engine::RoutineHandle showing;
  bool countingDown = false, endOffered = false, isFinishViewShow = false;
  std::optional<float> finishViewRest;  // its local height while it is hidden
};
ENGINE_DESCRIBE(RecordView, (engine::Component),
                (recordView, recordViewMoveIn, recordViewMoveOut, finishView, finishViewRise, soundWaveBeginPos,
                 soundWaveAnim, recordButtonUI, recordReception, trumpet, voiceSpots, replayEffect, countDownVisuals,
                 stopButton, finishButton, retryButton, playRecordButton))

}  // namespace Inkleaf
