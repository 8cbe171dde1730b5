#pragma once

#include "engine/fields/WiredEvent.h"
#include "engine/scene/Component.h"
#include "lesson/props/frames/SVGFramesClip.h"

#include <vector>

namespace ZM::LK::Core {

enum class AnimationWrapMode { ONCE, LOOP, PING_PONG };
ENGINE_DESCRIBE_ENUM(AnimationWrapMode, ONCE, LOOP, PING_PONG)

/// Plays a list of pictures, without a clip.
class LKSVGFrameAnimationPlayer : public engine::Component {
 public:
  static constexpr float STANDARD_FPS = 18;

  std::vector<VectorAsset> frames;
  bool useStandardFPS = true;
  float fps = 1;  // used if useStandardFPS is false
  AnimationWrapMode WrapMode = AnimationWrapMode::ONCE;
  float TimeScale = 1;
  bool direction = true;  // forward
  int Loops = -1;         // rounds after the first; -1: endless
  bool Rewind = false;    // goes back to the start when it is over
  float Progress = 0;     // in seconds
  bool isUpdateMeshOnEnable = true;
  engine::WiredEvent<> OnPlay, OnStop;
  engine::WiredEvent<LKSVGFrameAnimationPlayer&, int> OnFrameChange;
  engine::WiredEvent<LKSVGFrameAnimationPlayer&> OnComplete;

  void SetFrames(std::vector<VectorAsset> value) { frames = std::move(value); }
  float FramePerSecond() const { return useStandardFPS ? STANDARD_FPS : fps; }
  /// Continues at the current picture.
  void SetFramePerSecond(float value);
  float Duration() const { return static_cast<float>(frames.size()) / FramePerSecond(); }
  float NormalizedProgress() const;
  int CurrentFrame() const { return currentFrame; }
  bool IsPlaying() const { return isPlaying; }

  void Play();
  void Pause() { isPlaying = false; }
  void Stop();
  void Restart();
  /// Restarts only if the animation has passed this part, or has hardly begun.
  void Restart(float canRestartProgress);
  void ResetFrame();
  void UpdateFrame(int index);
  void LastFrame();
  /// Shows the picture for the current progress.
  void UpdateMesh();

  // For showing picture by picture, without playing.
  int CurrentFrameIndex() const { return currentFrameIndex; }
  void NextFrame() { Step(1); }
  void PreviousFrame() { Step(-1); }
  void ResetIndex();

  void OnEnabled() override;
  void OnLateFrame() override;

 private:
  float Start() const { return direction ? 0 : Duration(); }
  void Show(int index);
  void Step(int by);
  void EndRun();

  int currentFrame = -1;
  int currentFrameIndex = 0;
  int currentLoop = 0;
  bool isPlaying = false;
};
ENGINE_DESCRIBE(LKSVGFrameAnimationPlayer, (engine::Component),
                (frames, useStandardFPS, fps, WrapMode, TimeScale, direction, Loops, Rewind, Progress,
                 isUpdateMeshOnEnable, OnPlay, OnStop, OnFrameChange, OnComplete, Play, Pause, Stop, ResetFrame,
                 LastFrame, NextFrame, PreviousFrame))

}  // namespace ZM::LK::Core
