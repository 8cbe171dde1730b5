#include "activities/characters/writing/CharacterCard.h"
#include "activities/characters/writing/LKWriteCharacterLesson.h"
#include "activities/characters/writing/NewWriteCharacterLesson.h"
#include "activities/characters/writing/WritePinyinActivity.h"
#include "engine/fields/RegisterClass.h"

void RegisterWriting() {
  using namespace Inkleaf;
  engine::RegisterClasses<CharacterCard, CharacterCardLoader, LKWriteCharacterLesson, NewWriteCharacterLesson,
                          WritePinyinActivity>();
}
