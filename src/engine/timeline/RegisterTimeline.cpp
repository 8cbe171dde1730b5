#include "engine/drawing/PictureAsset.h"
#include "engine/fields/RegisterClass.h"
#include "engine/timeline/PlayableDirector.h"
#include "engine/timeline/Tracks.h"

void RegisterTimeline() {
  using namespace engine;
  RegisterClasses<PlayableDirector, ActivationTrack, AnimationTrack, AudioTrack>();
}
