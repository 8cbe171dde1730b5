#include "engine/fields/RegisterClass.h"
#include "speech/recording/ReadComponent.h"
#include "speech/recording/RecordComponent.h"
#include "speech/recording/RecordManager.h"

void RegisterRecording() {
  using namespace Inkleaf;
  engine::RegisterClasses<RecordingComponent, RecordManager, ReadComponent, RecordComponent>();
}
