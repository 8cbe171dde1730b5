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

/// Also the names of the wave's clips.
enum class SoundWaveState { Idle, SlightShaking, Shaking, ViolentShaking };
ENGINE_DESCRIBE_ENUM(SoundWaveState, Idle, SlightShaking, Shaking, ViolentShaking)

/// What a child sees of a recording: a count-down, the scroll on which its voice paints, and the keys afterwards.
/// It decides nothing.
class RecordView : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> recordView, recordViewMoveIn, recordViewMoveOut;
  engine::Ref<engine::SceneObject> finishView;
  float finishViewRise = 3.33f;  // in the world
  engine::Ref<engine::SceneObject> soundWaveBeginPos;
  std::vector<engine::Ref<ZM::LK::Core::SVGAnimator>> soundWaveAnim;
  std::vector<engine::Ref<engine::SceneObject>> recordButtonUI;  // two that blink, and the tick
  engine::Ref<ZM::LK::Core::SVGAnimator> recordReception, trumpet;
  std::vector<engine::Ref<EffectPlayer>> voiceSpots;
  engine::Ref<EffectPlayer> replayEffect;
  std::vector<engine::Ref<engine::SceneObject>> countDownVisuals;
  engine::Ref<ZM::LK::Core::TapChecker> stopButton, finishButton, retryButton, playRecordButton;

  engine::Callback<> onStop;
  engine::Callback<> onFinish, onRetry, onPlayRecord;  // only while the finish view is up
  bool tapRecordButton = false;                        // the child has stopped it

  /// The count-down, during which no keyword counts; then the scroll.
  void StartAnim();
  void HideRecordVisual();
  /// The scroll stays where it is.
  void HideRecordVisual(bool playReception);
  void SwitchRecordButtonUI(bool stopRecord);
  /// The key shows its tick in place of the microphone.
  void OfferEnd(bool offered) { endOffered = offered; }
  /// The key answers a tap that ends nothing.
  void Encourage();
  void ControlRecordReception(bool play);
  void PlaySoundWaveAnim(SoundWaveState state);
  void PlayVoiceSpots();
  void StopVoiceSpots();

  void ShowFinishVisual(bool autoPlayRecording);
  void HideFinishVisual();
  bool IsFinishViewShown() const { return isFinishViewShow; }
  /// Whether the flower sings.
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
  std::optional<float> finishViewRest;  // its local height when it is down
};
ENGINE_DESCRIBE(RecordView, (engine::Component),
                (recordView, recordViewMoveIn, recordViewMoveOut, finishView, finishViewRise, soundWaveBeginPos,
                 soundWaveAnim, recordButtonUI, recordReception, trumpet, voiceSpots, replayEffect, countDownVisuals,
                 stopButton, finishButton, retryButton, playRecordButton))

}  // namespace Inkleaf
