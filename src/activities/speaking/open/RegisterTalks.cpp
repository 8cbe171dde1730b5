#include "activities/general/parts/CheckPoint.h"
#include "activities/speaking/RegisterSpeaking.h"
#include "activities/speaking/open/SeekAndTalkActivity.h"
#include "activities/speaking/open/StickAndTalkActivity.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterTalks() {
  engine::RegisterClasses<NewOpenVoiceActivity, NewVideoVoiceActivity, JDBDActivity, SceneRecordActivity,
                          SceneZJBDActivity, SeekAndTalkActivity, StickAndTalkActivity>();
}
