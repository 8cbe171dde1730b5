#include "lesson/runner/RegisterRunner.h"
#include "lesson/runner/modules/CharacterModules.h"
#include "lesson/runner/modules/RegisterModule.h"

void Inkleaf::RegisterCharacterModules() {
  RegisterModuleKinds<ReadAndCombinePhoneticLessonModule, CharacterPracticeBaseLessonModule,
                      CharacterPracticeLessonModule, CharacterPracticeMultiS1LessonModule,
                      CharacterPractice_L3LessonModule, CharacterPractice_L4LessonModule,
                      CharacterPractice_L7LessonModule, SelectCharacterLessonModule, WritePinyinLessonModule>();
}
