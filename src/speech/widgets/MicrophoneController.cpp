/*
 * Slides the microphone in and out, or leaves both to the record view if there is one.
 */
#include "speech/widgets/MicrophoneController.h"

#include "engine/tween/Tween.h"
#include "speech/widgets/RecordView.h"

namespace Inkleaf {

using engine::Tween;

float MicrophoneController::ShowVisual() {
  if (recordView) {
    recordView->StartAnim();
    return 1;
  }
  // Ends a slide that is still running, so that two don't move it at once.
  Tween::KillAll(*visual);
  Tween::MoveLocal(*visual, glm::vec3(0), time);
  return time;
}

void MicrophoneController::HideVisual() {
  Stop();
  if (recordView) return recordView->HideRecordVisual();
  Tween::KillAll(*visual);
  Tween::MoveLocal(*visual, hidePos->transform.LocalPosition(), time).Ease(engine::Ease::InQuad);
}

}  // namespace Inkleaf
