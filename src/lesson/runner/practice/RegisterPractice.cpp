#include "engine/fields/RegisterClass.h"
#include "lesson/runner/RegisterRunner.h"
#include "activities/general/hints/TeachHintBehavior.h"
#include "lesson/runner/practice/LessonModuleInjecter.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/runner/practice/PracticeManager.h"
#include "lesson/runner/practice/PracticeRunner.h"
#include "lesson/runner/practice/Rehearsal.h"

void Inkleaf::RegisterPractice() {
  engine::RegisterClasses<PracticeActivity, TriggerPracticeActivity, ContentInOut, LessonModuleInjecter,
                          ActivityManagerRunner, PracticeRunner, PracticeManager, Rehearsal, TeachHintBehavior>();
  AddPracticeWords();
}
