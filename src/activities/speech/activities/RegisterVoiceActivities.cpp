#include "activities/general/parts/PlayVoiceButton.h"
#include "activities/speech/RegisterSpeech.h"
#include "activities/speech/activities/GeneralVoiceActivity.h"
#include "activities/speech/activities/VideoVoiceActivity.h"
#include "activities/speech/activities/VoiceActivity.h"
#include "engine/drawing/PictureAsset.h"
#include "engine/fields/RegisterClass.h"
#include "engine/stage/Picture.h"
#include "engine/ui/Text.h"

void Inkleaf::RegisterVoiceActivities() {
  engine::RegisterClasses<VideoVoiceActivity, VoiceActivity, GeneralVoiceActivity>();
}
