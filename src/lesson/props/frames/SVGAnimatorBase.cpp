#include "lesson/props/frames/SVGAnimatorBase.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "lesson/chains/FinishListeners.h"

#include <algorithm>

namespace ZM::LK::Core {

using engine::Wrap;
using Loops = SVGFramesClip::LoopType;

void SVGAnimatorBase::OnStarted() {
  for (const ClipEvent& event : clipEventList)
    Inkleaf::CommonUtils::DoMultiInitialize(event.listerners, Object().Name());
  if (playOnStart) Play(startFrameProgress);
}

const engine::Asset<SVGFramesClip>* SVGAnimatorBase::FindClip(const std::string& clipName) const {
  const auto found = std::ranges::find_if(clips, [&](const auto& clip) { return clip && clip->name == clipName; });
  return found == clips.end() ? nullptr : &*found;
}

void SVGAnimatorBase::Play(const std::string& clipName, float resetProgress) {
  if (const auto* clip = FindClip(clipName)) {
    PlayClip(*clip, resetProgress);
  } else {
    engine::log::Error("SVGAnimator: {} cant get clip: {}", Object().Name(), clipName);
  }
}

void SVGAnimatorBase::PlayAtIndex(int index, float resetProgress) {
  if (index >= 0 && index < static_cast<int>(clips.size()))
    PlayClip(clips[static_cast<std::size_t>(index)], resetProgress);
}

void SVGAnimatorBase::PlayClip(engine::Asset<SVGFramesClip> clip, float resetProgress) {
  currentClip = std::move(clip);
  pages = currentClip->Pages();
  duration = currentClip->Duration();
  loopType = currentClip->DefaultLoopType;
  if (resetProgress >= 0) currentNormalizedProgress = resetProgress;
  playForward = true;
  isPlaying = true;
  shownPage = -1;
  ShowProgress();
}

void SVGAnimatorBase::OnFrame() {
  if (isPlaying && duration > 0) Advance(engine::Time::Delta() / duration);
}

void SVGAnimatorBase::Advance(float part) {
  const bool last = loopType == Loops::Once || (loopType == Loops::PingPangOnce && !playForward);
  const Wrap wrap = last ? Wrap::Clamp : loopType == Loops::Loop ? Wrap::Loop : Wrap::PingPong;
  const bool over = engine::PageTurning::Advance(currentNormalizedProgress, playForward, part, 1, wrap) && last;
  if (over) isPlaying = false;
  ShowProgress();
  if (over) SendFinishEvent();
}

void SVGAnimatorBase::ShowPage(int page) {
  if (std::exchange(shownPage, page) == page || page < 0) return;
  const engine::FlipPage shown = pages[static_cast<std::size_t>(page)];  // a copy: its event may play another clip
  engine::PageTurning::Show(Object(), shown.picture);
  if (shown.call.empty()) return;
  for (const ClipEvent& event : clipEventList) {
    if (event.eventName == shown.call) Inkleaf::CommonUtils::DoMultiStartInteract(event.listerners);
  }
}

void SVGAnimatorBase::SendFinishEvent() {
  if (currentClip) eventHelper.TriggerEvent(currentClip->name);
}

void SVGAnimatorBase::PauseAt(float progress) {
  Stop();
  currentNormalizedProgress = progress;
  ShowProgress();
}

void SVGAnimatorBase::SetProgress(float value) {
  currentNormalizedProgress = value;
  if (isPlaying) ShowProgress();
}

void SVGAnimatorBase::GotoNextFrame() {
  if (!currentClip) {  // nothing has been played yet
    Play();
    Stop();
  }
  if (pages.empty()) return;
  playForward = true;
  Advance(1 / engine::PageTurning::Beats(pages));
}

void SVGAnimatorBase::GotoNextFrame(const std::string& clipName) {
  if (currentClip && currentClip->name == clipName) return GotoNextFrame();
  if (const auto* clip = FindClip(clipName)) {
    PlayClip(*clip, -1);
    Stop();
  } else {
    engine::log::Error("Cant find clip by name: {}", clipName);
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
