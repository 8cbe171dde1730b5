#include "lesson/stage/timeline/LessonTracks.h"

#include "engine/fields/Enum.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace ZM::LK::Core {

void LKMonoPlayableTrack::Process(LKMonoPlayableClip& clip, float, float progress) {
  if (!binding) return;
  const std::string name = clip.Type == IGTimelineEvent::Other ? clip.EventName : engine::EnumName(clip.Type);
  const bool tellsEnds = clip.triggerType != IGTimelineTriggerType::OnEvaluate;
  if (!std::exchange(clip.started, true) && tellsEnds) binding->TimelineStart(name, clip.EventParam);
  if (clip.triggerType != IGTimelineTriggerType::OnStart)
    binding->TimelineEvaluate(name, clip.EventParam, clip.curve(progress));
  if (progress == 1 && tellsEnds) binding->TimelineEnd(name, clip.EventParam);
}

void LKMonoPlayableTrack::OnGraphPause() {
  if (binding) binding->TimelinePause();
}
void LKMonoPlayableTrack::OnGraphResume() {
  if (binding) binding->TimelineResume();
}

void LyricsDisplayerTrack::Process(LyricsDisplayerClip& clip, float, float progress) {
  if (binding)
    binding->RefreshView(clip.startIndex + static_cast<int>(std::ceil((clip.endIndex - clip.startIndex) * progress)));
}

float SVGAnimatorTrack::LengthOf(const SVGAnimatorClip& clip) const {
  return clip.svgFramesClip ? clip.svgFramesClip->Duration() : clip.length;
}

void SVGAnimatorTrack::Enter(SVGAnimatorClip& clip) {
  if (!binding) return;
  if (clip.triggerType == SVGAnimatorClip::TriggerType::OnGraphStart || !clip.svgFramesClip) return binding->Play();
  binding->PlayClip(clip.svgFramesClip, 0);
}

void SVGAnimatorTrack::Process(SVGAnimatorClip& clip, float time, float progress) {
  if (!binding || clip.triggerType != SVGAnimatorClip::TriggerType::ProcessFrame) return;
  // The timeline alone chooses the picture, even if the animator has meanwhile begun another clip.
  const auto& shown = clip.svgFramesClip || binding->clips.empty() ? clip.svgFramesClip : binding->clips.front();
  if (shown && binding->CurrentClip() != shown) binding->PlayClip(shown, progress);
  // The animator's own animation repeats until the clip ends.
  const float length = clip.svgFramesClip ? 0 : binding->Duration();
  binding->PauseAt(length > 0 ? std::fmod(time / length, 1.f) : progress);
}

void LKSoundPlayTrack::OnGraphStart() {
  for (const LKSoundPlayClip& clip : clips) ActivitySoundManager::Play(clip.soundInfo);
}

}  // namespace ZM::LK::Core
