#include "lesson/stage/frames/SVGAnimatorBase.h"

#include "common/log/LKLogger.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

#include <algorithm>
#include <cmath>

namespace ZM::LK::Core {

using Inkleaf::LKLogger;
using Loops = SVGFramesClip::LoopType;

void SVGAnimatorBase::OnStarted() {
  if (playOnStart) Play(startFrameProgress);
  for (const ClipEvent& event : clipEventList) {
    for (const auto& listener : event.listerners) listener->DoInitialize();
  }
}

const engine::Asset<SVGFramesClip>* SVGAnimatorBase::FindClip(const std::string& clipName) const {
  const auto found = std::ranges::find_if(clips, [&](const auto& clip) { return clip && clip->name == clipName; });
  return found == clips.end() ? nullptr : &*found;
}

void SVGAnimatorBase::Play(const std::string& clipName, float resetProgress) {
  if (const auto* clip = FindClip(clipName)) {
    PlayClip(*clip, resetProgress);
  } else {
    LKLogger::LogError("SVGAnimator: " + Object().Name() + " cant get clip: " + clipName);
  }
}

void SVGAnimatorBase::PlayAtIndex(int index, float resetProgress) {
  if (index >= 0 && index < static_cast<int>(clips.size()))
    PlayClip(clips[static_cast<std::size_t>(index)], resetProgress);
}

void SVGAnimatorBase::PlayClip(engine::Asset<SVGFramesClip> clip, float resetProgress) {
  currentClip = std::move(clip);
  currentFrames = currentClip->FramesWithFPS();
  duration = currentClip->Duration();
  loopType = currentClip->DefaultLoopType;
  if (resetProgress >= 0) currentNormalizedProgress = resetProgress;
  playForward = true;
  isPlaying = true;
  ShowFrame(IndexOfProgress());
}

int SVGAnimatorBase::IndexOfProgress() const {
  const int count = static_cast<int>(currentFrames.size());
  return std::clamp(static_cast<int>(std::floor(currentNormalizedProgress * static_cast<float>(count))), 0,
                    std::max(count - 1, 0));
}

void SVGAnimatorBase::ShowFrame(int index) {
  currentIndex = index;
  if (index < 0 || index >= static_cast<int>(currentFrames.size())) return;
  SetVectorGraphics(currentFrames[static_cast<std::size_t>(index)]);
  const std::string* event = currentClip->GetEventByIndex(index);
  if (!event || event->empty()) return;
  for (const ClipEvent& one : clipEventList) {
    if (one.eventName != *event) continue;
    for (const auto& listener : one.listerners) listener->StartInteract({});
  }
}

void SVGAnimatorBase::SetVectorGraphics(const VectorAsset& asset) {
  if (!shown) shown = Object().Get<engine::ShowsPicture>();
  if (shown) shown->SetPicture(asset);
}

void SVGAnimatorBase::OnFrame() {
  if (!isPlaying || duration <= 0) return;
  currentNormalizedProgress += (playForward ? 1 : -1) * engine::Time::Delta() / duration;
  if (const int index = IndexOfProgress(); index != currentIndex) ShowFrame(index);
  CheckEnd();
}

void SVGAnimatorBase::CheckEnd() {
  const bool ended = playForward ? currentNormalizedProgress > 1 : currentNormalizedProgress < 0;
  if (!ended) return;
  switch (loopType) {
    case Loops::Once:
      isPlaying = false;
      SetToEndFrame();
      SendFinishEvent();
      break;
    case Loops::Loop: currentNormalizedProgress -= playForward ? 1.f : -1.f; break;
    case Loops::PingPang: playForward = !playForward; break;
    case Loops::PingPangOnce:
      if (playForward) {
        playForward = false;
      } else {
        isPlaying = false;
        SendFinishEvent();
      }
      break;
  }
}

void SVGAnimatorBase::SendFinishEvent() {
  if (currentClip) eventHelper.TriggerEvent(currentClip->name);
}
void SVGAnimatorBase::ResetToStart() {
  Stop();
  currentNormalizedProgress = 0;
  ShowFrame(0);
}
void SVGAnimatorBase::SetToEndFrame() {
  const int last = static_cast<int>(currentFrames.size()) - 1;
  if (currentIndex != last) ShowFrame(last);
}

void SVGAnimatorBase::SetProgress(float value) {
  currentNormalizedProgress = value;
  if (isPlaying) ShowFrame(IndexOfProgress());
}

void SVGAnimatorBase::GotoNextFrame() {
  if (currentFrames.empty()) return;
  currentNormalizedProgress += 1 / static_cast<float>(currentFrames.size());
  ShowFrame(IndexOfProgress());
  CheckEnd();
}

void SVGAnimatorBase::GotoNextFrame(const std::string& clipName) {
  if (currentClip && currentClip->name == clipName) return GotoNextFrame();
  if (const auto* clip = FindClip(clipName)) {
    PlayClip(*clip, -1);
    Stop();
  } else {
    LKLogger::LogError("Cant find clip by name: " + clipName);
  }
}

void SVGAnimatorBase::SetInitialClip(engine::Asset<SVGFramesClip> clip) {
  if (clips.empty()) clips.emplace_back();
  clips.front() = std::move(clip);
}

void SVGAnimatorRandom::OnStarted() {
  if (!tarAnimator) tarAnimator = &Object().Need<SVGAnimator>();
  if (!playOnStart) return;
  tarAnimator->Play(0);
  startProgress = std::clamp(startProgress, 0.f, 1.f);
  tarAnimator->SetProgress(startProgress);
}

}  // namespace ZM::LK::Core
