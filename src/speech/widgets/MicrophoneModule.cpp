/*
 * Slides the microphone in for each recording and out afterwards; a record view replaces the slide
 * if there is one.
 */
#include "speech/widgets/MicrophoneModule.h"

#include "engine/tween/Tween.h"
#include "speech/widgets/RecordView.h"

namespace Inkleaf {

using engine::Tween;

namespace {
constexpr double kSlideTime = 0.3;
}

void MicrophoneModule::OnCreated() {
  if (recordView) return;
  // Changes only the height, so the later slides need to move only along Y.
  const glm::vec3 place = visual->transform.Position();
  visual->transform.SetPosition({place.x, hideY, place.z});
  StopSoundWaveAnim();
}

void MicrophoneModule::StartAnim(engine::Callback<> onFinished, float maxRecordTime) {
  if (recordView) {
    recordView->StartAnim();
  } else {
    SlideTo(showY);
  }
  // Without a record view, the countdown waits until the slide is over.
  CountDown(recordView ? 0 : kSlideTime, maxRecordTime, std::move(onFinished));
}

void MicrophoneModule::Hide() {
  Stop();
  if (recordView) {
    recordView->HideRecordVisual();
  } else {
    SlideTo(hideY);
  }
}

void MicrophoneModule::SlideTo(float y) {
  Tween::KillAll(*visual);
  Tween::Move(*visual, engine::Axis::Y, y, kSlideTime);
}

}  // namespace Inkleaf
