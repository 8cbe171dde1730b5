#pragma once

#include "lesson/props/frames/SVGAnimatorBase.h"

namespace Inkleaf {

/// Plays frame animations of an animator one after the other.
class SVGFramesClipSequence : public engine::Component {
 public:
  std::vector<engine::Asset<ZM::LK::Core::SVGFramesClip>> clips;
  engine::Ref<ZM::LK::Core::SVGAnimator> svgAnimator;

  void Play() {
    Stop();
    playing = Start(PlayAll());
  }
  void Stop() { playing.Stop(); }

 private:
  engine::Routine PlayAll() {
    for (const auto& clip : std::vector(clips)) {
      svgAnimator->Play(clip->name, 0);
      co_await engine::Seconds(clip->Duration());
    }
  }

  engine::RoutineHandle playing;
};
ENGINE_DESCRIBE(SVGFramesClipSequence, (engine::Component), (clips, svgAnimator, Play, Stop))

}  // namespace Inkleaf
