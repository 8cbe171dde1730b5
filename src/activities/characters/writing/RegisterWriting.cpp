#include "activities/characters/writing/RegisterWriting.h"

#include "activities/characters/writing/CharacterCard.h"
#include "activities/characters/writing/LKWriteCharacterLesson.h"
#include "activities/characters/writing/NewWriteCharacterLesson.h"
#include "activities/characters/writing/WritePinyinActivity.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterWriting() {
  engine::RegisterClasses<WritingStroke, CharacterWriting, CharacterCard, CharacterCardLoader, LKWriteCharacterLesson,
                          NewWriteCharacterLesson, WritePinyinActivity>();
}
