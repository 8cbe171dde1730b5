#include "engine/fields/RegisterClass.h"
#include "lesson/stage/timeline/LessonTracks.h"
#include "lesson/stage/timeline/TimelineReceivers.h"

void RegisterStageTimeline() {
  using namespace ZM::LK::Core;
  engine::RegisterClasses<LKMonoPlayableTrack, LyricsDisplayerTrack, SVGAnimatorTrack, LKSoundPlayTrack,
                          TimelineSVGAnimator, TimelineSoundPlayer, TimelineTransformHelper, TimeLineController>();
}
