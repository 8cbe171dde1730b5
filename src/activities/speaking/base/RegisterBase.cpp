#include "activities/general/parts/LayoutManager.h"
#include "activities/general/parts/PlayVoiceButton.h"
#include "activities/speaking/base/GeneralVoiceActivity.h"
#include "activities/speaking/base/ModuleVideoVoiceDataInjecter.h"
#include "activities/speaking/base/ReadCharacterActivity.h"
#include "activities/speaking/base/TSBDActivity.h"
#include "activities/speaking/base/VideoVoiceActivity.h"
#include "activities/speaking/base/VoiceActivity.h"
#include "activities/speaking/base/ZJBDActivity.h"
#include "common/effects/EffectPlayer.h"
#include "engine/drawing/PictureAsset.h"
#include "engine/fields/RegisterClass.h"
#include "engine/stage/Picture.h"
#include "engine/ui/Text.h"

void RegisterBase() {
  using namespace Inkleaf;
  engine::RegisterClasses<BraeTempKeywords, GeneralRecordKeyWordsActivity, ZJBDActivity, TSBDActivity,
                          ReadCharacterActivity>();
  engine::RegisterClasses<VideoVoiceActivity, VoiceActivity, GeneralVoiceActivity, ModuleVideoVoiceDataInjecter>();
}
