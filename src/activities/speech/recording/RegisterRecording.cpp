#include "activities/speech/RegisterSpeech.h"
#include "activities/speech/recording/ReadComponent.h"
#include "activities/speech/recording/RecordComponent.h"
#include "activities/speech/recording/RecordManager.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterRecording() {
  engine::RegisterClasses<RecordingComponent, RecordManager, ReadComponent, RecordComponent>();
}
