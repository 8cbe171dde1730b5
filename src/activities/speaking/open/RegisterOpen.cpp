#include "activities/general/parts/CheckPoint.h"
#include "activities/speaking/open/ModulizeOpenVoiceDataInjecter.h"
#include "activities/speaking/open/OpenVoiceActivityLoader.h"
#include "activities/speaking/open/SeekAndTalkActivity.h"
#include "activities/speaking/open/StickAndTalkActivity.h"
#include "engine/fields/RegisterClass.h"

void RegisterOpen() {
  using namespace Inkleaf;
  engine::RegisterClasses<OpenVoiceActivity, ModulizeOpenVoiceDataInjecter, OpenVoiceActivityLoader>();
  engine::RegisterClasses<NewOpenVoiceActivity, NewVideoVoiceActivity, JDBDActivity, SceneRecordActivity,
                          SceneZJBDActivity, SeekAndTalkActivity, StickAndTalkActivity>();
}
