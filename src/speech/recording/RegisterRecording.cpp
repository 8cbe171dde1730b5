#include "activities/speech/RegisterSpeech.h"
#include "speech/recording/ReadComponent.h"
#include "speech/recording/RecordComponent.h"
#include "speech/recording/RecordManager.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterRecording() {
  engine::RegisterClasses<RecordingComponent, RecordManager, ReadComponent, RecordComponent>();
}
