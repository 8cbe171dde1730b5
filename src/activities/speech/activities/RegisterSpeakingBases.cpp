#include "activities/general/parts/LayoutManager.h"
#include "activities/speech/RegisterSpeech.h"
#include "activities/speech/activities/ReadCharacterActivity.h"
#include "activities/speech/activities/TSBDActivity.h"
#include "activities/speech/activities/ZJBDActivity.h"
#include "engine/fields/RegisterClass.h"
#include "engine/stage/Picture.h"

void Inkleaf::RegisterSpeakingBases() {
  engine::RegisterClasses<BraeTempKeywords, GeneralRecordKeyWordsActivity, ZJBDActivity, TSBDActivity,
                          ReadCharacterActivity>();
}
