#include "activities/speech/RegisterSpeech.h"
#include "activities/speech/widgets/MicrophoneController.h"
#include "activities/speech/widgets/MicrophoneModule.h"
#include "activities/speech/widgets/RecordView.h"
#include "common/effects/EffectPlayer.h"
#include "engine/fields/RegisterClass.h"
#include "engine/ui/Image.h"
#include "lesson/stage/frames/SVGAnimatorBase.h"
#include "lesson/stage/scene/TapChecker.h"

void Inkleaf::RegisterSpeechWidgets() { engine::RegisterClasses<RecordView, MicrophoneController, MicrophoneModule>(); }
