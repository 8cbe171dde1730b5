#include "engine/timeline/RegisterTimeline.h"

#include "engine/drawing/PictureAsset.h"
#include "engine/fields/RegisterClass.h"
#include "engine/timeline/PlayableDirector.h"
#include "engine/timeline/Tracks.h"

namespace engine {

void RegisterTimeline() { RegisterClasses<PlayableDirector, ActivationTrack, AnimationTrack, AudioTrack>(); }

}  // namespace engine
