#include "engine/fields/RegisterClass.h"
#include "lesson/stage/timeline/LessonTracks.h"
#include "lesson/stage/timeline/TimelineReceivers.h"

namespace ZM::LK::Core {

void RegisterLessonTimeline() {
  engine::RegisterClasses<LKMonoPlayableTrack, LyricsDisplayerTrack, SVGAnimatorTrack, LKSoundPlayTrack,
                          TimelineSVGAnimator, TimelineSoundPlayer, TimelineTransformHelper, TimeLineController>();
}

}  // namespace ZM::LK::Core
