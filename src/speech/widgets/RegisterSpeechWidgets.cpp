#include "common/effects/EffectPlayer.h"
#include "engine/fields/RegisterClass.h"
#include "engine/ui/Image.h"
#include "lesson/props/frames/SVGAnimatorBase.h"
#include "lesson/touch/TapChecker.h"
#include "speech/widgets/MicrophoneController.h"
#include "speech/widgets/MicrophoneModule.h"
#include "speech/widgets/RecordView.h"

void RegisterSpeechWidgets() {
  using namespace Inkleaf;
  engine::RegisterClasses<RecordView, MicrophoneController, MicrophoneModule>();
}
