#include "activities/general/parts/PlayVoiceButton.h"
#include "activities/speech/RegisterSpeech.h"
#include "activities/speaking/base/GeneralVoiceActivity.h"
#include "activities/speaking/base/VideoVoiceActivity.h"
#include "activities/speaking/base/VoiceActivity.h"
#include "engine/drawing/PictureAsset.h"
#include "engine/fields/RegisterClass.h"
#include "engine/stage/Picture.h"
#include "engine/ui/Text.h"

void Inkleaf::RegisterVoiceActivities() {
  engine::RegisterClasses<VideoVoiceActivity, VoiceActivity, GeneralVoiceActivity>();
}
