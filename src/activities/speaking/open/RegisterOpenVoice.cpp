#include "activities/speaking/RegisterSpeaking.h"
#include "activities/speaking/open/ModulizeOpenVoiceDataInjecter.h"
#include "activities/speaking/open/OpenVoiceActivityLoader.h"
#include "video/lesson/VideoActivity.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterOpenVoice() {
  engine::RegisterClasses<OpenVoiceActivity, ModulizeOpenVoiceDataInjecter, OpenVoiceActivityLoader, VideoActivity,
                          VoiceModule>();
}
