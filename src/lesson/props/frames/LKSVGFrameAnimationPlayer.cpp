/*
 * Plays a list of pictures as an animation. While playing, OnLateFrame moves Progress in time, and
 * UpdateMesh turns its share of the duration into a picture index, shows that picture and reports
 * a change. Stop, ResetFrame and UpdateFrame set Progress directly. Step works apart from this, on
 * an index of its own that ResetIndex matches to the picture on show.
 */
#include "lesson/props/frames/LKSVGFrameAnimationPlayer.h"

#include "engine/scene/Looks.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

#include <algorithm>

namespace ZM::LK::Core {

using Wrap = AnimationWrapMode;

void LKSVGFrameAnimationPlayer::SetFramePerSecond(float value) {
  const float before = FramePerSecond();
  fps = value;
  // Rescales the elapsed time so that the same picture stays current: 2 s at 10 a second becomes 1
  // s at 20, both 20 pictures in.
  Progress *= before / FramePerSecond();
}

float LKSVGFrameAnimationPlayer::NormalizedProgress() const {
  return frames.empty() ? 0 : std::clamp(Progress / Duration(), 0.f, 1.f);
}

void LKSVGFrameAnimationPlayer::Play() {
  if (!std::exchange(isPlaying, true)) OnPlay();
}

void LKSVGFrameAnimationPlayer::Stop() {
  currentLoop = 0;
  Progress = Start();
  // The position is reset even if nothing was playing, but OnStop fires only for a running
  // animation, and after the reset.
  if (std::exchange(isPlaying, false)) OnStop();
}

void LKSVGFrameAnimationPlayer::Restart() {
  Stop();
  Play();
}

void LKSVGFrameAnimationPlayer::Restart(float canRestartProgress) {
  const float way = direction ? NormalizedProgress() : 1 - NormalizedProgress();
  // The threshold is a position in the clip, so it is mirrored for backward play. With 0.7 and
  // backward play at 0.6, way is 0.4 and from is 0.3, so it restarts.
  const float from = direction ? canRestartProgress : 1 - canRestartProgress;
  if (way > from || way < 0.05f) Restart();
}

void LKSVGFrameAnimationPlayer::OnLateFrame() {
  if (!isPlaying || frames.empty()) return;
  // A negative Loops never runs out. With Loops at 2, two reported ends are counted, and the third
  // ends the run.
  const bool goesOn = WrapMode != Wrap::ONCE && (Loops < 0 || currentLoop < Loops);
  const auto wrap = !goesOn                  ? engine::Wrap::Clamp
                    : WrapMode == Wrap::LOOP ? engine::Wrap::Loop
                                             : engine::Wrap::PingPong;
  if (engine::PageTurning::Advance(Progress, direction, engine::Time::Delta() * TimeScale, Duration(), wrap)) {
    if (goesOn) {
      ++currentLoop;
    } else {
      EndRun();
    }
  }
  // Runs after EndRun too, so a rewound animation shows its starting picture in this same frame.
  UpdateMesh();
}

void LKSVGFrameAnimationPlayer::EndRun() {
  if (Rewind) {
    Stop();
  } else {
    isPlaying = false;
    if (WrapMode == Wrap::LOOP) Progress = Start();  // a round ends where the next would begin
    OnStop();
  }
  // Comes after OnStop in both branches, with isPlaying already false, so a handler can call Play
  // again.
  OnComplete(*this);
}

void LKSVGFrameAnimationPlayer::UpdateMesh() {
  if (frames.empty()) return;
  const int index = engine::PageTurning::PageAt(frames.size(), NormalizedProgress());
  Show(index);
  // currentFrame is updated before the event, and showing the same index again raises none.
  if (std::exchange(currentFrame, index) != index) OnFrameChange(*this, index);
}

void LKSVGFrameAnimationPlayer::ResetFrame() {
  Progress = Start();
  UpdateMesh();
}

void LKSVGFrameAnimationPlayer::UpdateFrame(int index) {
  const int count = static_cast<int>(frames.size());
  if (index < 0 || index >= count) return;
  // Aims at the middle of the picture's time slot, where rounding can't tip it into a neighbour:
  // index 2 of 10 gives 25% of the duration.
  Progress = Duration() * (static_cast<float>(index) + 0.5f) / static_cast<float>(count);
  UpdateMesh();
}

void LKSVGFrameAnimationPlayer::LastFrame() {
  // Leaves Progress and currentFrame alone and raises no event, so a running animation replaces
  // this picture in its next late frame.
  if (!frames.empty()) Show(static_cast<int>(frames.size()) - 1);
}

void LKSVGFrameAnimationPlayer::Step(int by) {
  if (frames.empty()) return;
  const int count = static_cast<int>(frames.size());
  const int next = currentFrameIndex + by;
  // Adding count keeps the remainder from going negative: with 5 pictures, one step back from 0
  // gives 4. This holds for steps back of up to count.
  currentFrameIndex = WrapMode == Wrap::LOOP ? (next + count) % count : std::clamp(next, 0, count - 1);
  Show(currentFrameIndex);
}

void LKSVGFrameAnimationPlayer::ResetIndex() {
  const auto* renderer = Object().Get<engine::ShowsPicture>();
  const auto found = renderer ? std::ranges::find(frames, renderer->ShownPicture()) : frames.end();
  currentFrameIndex = found == frames.end() ? 0 : static_cast<int>(found - frames.begin());
}

void LKSVGFrameAnimationPlayer::Show(int index) {
  // The index isn't checked here; callers rule out an empty list first.
  engine::PageTurning::Show(Object(), frames[static_cast<std::size_t>(index)]);
}

void LKSVGFrameAnimationPlayer::OnEnabled() {
  if (isUpdateMeshOnEnable) UpdateMesh();
}

}  // namespace ZM::LK::Core
