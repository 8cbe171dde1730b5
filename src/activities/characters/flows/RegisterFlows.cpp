#include "activities/characters/flows/CharacterFlows.h"
#include "engine/fields/RegisterClass.h"

void RegisterFlows() {
  using namespace Inkleaf;
  using namespace ZM::LK::LessonModulize;
  engine::RegisterClasses<CharacterPractice, CharacterPractice_L3, CharacterPractice_L4, CharacterPractice_L7,
                          CharacterReview, CharacterReview_L3, CharacterReview_L4, CharacterReview_L7>();
}
