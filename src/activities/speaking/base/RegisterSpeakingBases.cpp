#include "activities/general/parts/LayoutManager.h"
#include "activities/speech/RegisterSpeech.h"
#include "activities/speaking/base/ReadCharacterActivity.h"
#include "activities/speaking/base/TSBDActivity.h"
#include "activities/speaking/base/ZJBDActivity.h"
#include "engine/fields/RegisterClass.h"
#include "engine/stage/Picture.h"

void Inkleaf::RegisterSpeakingBases() {
  engine::RegisterClasses<BraeTempKeywords, GeneralRecordKeyWordsActivity, ZJBDActivity, TSBDActivity,
                          ReadCharacterActivity>();
}
