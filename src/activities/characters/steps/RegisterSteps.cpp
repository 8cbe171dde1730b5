#include "activities/characters/steps/CharacterInteractionProgressActivity.h"
#include "activities/characters/steps/CombinePinYinActivity.h"
#include "activities/characters/steps/CombineWordActivity.h"
#include "activities/characters/steps/FillSentenceActivity.h"
#include "activities/characters/steps/FindCharacterActivity.h"
#include "activities/characters/steps/SelectCharacterActivity.h"
#include "activities/characters/steps/TeachCharacterActivitiy.h"
#include "engine/fields/RegisterClass.h"
#include "engine/stage/Picture.h"
#include "engine/ui/Text.h"

void RegisterSteps() {
  using namespace Inkleaf;
  using namespace ZM::LK::LessonModulize;
  engine::RegisterClasses<TeachCharacterActivitiy, CombineWordActivity, FillSentenceActivity, FindCharacterActivity,
                          CombinePinYinActivity, SelectCharacterActivity, CharacterInteractionProgressActivity>();
}
