#include "engine/fields/RegisterClass.h"
#include "lesson/runner/practice/HelpingHand.h"
#include "lesson/runner/practice/LessonModuleInjecter.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/runner/practice/PracticeManager.h"
#include "lesson/runner/practice/PracticeRunner.h"
#include "lesson/runner/practice/SpokenTask.h"
#include "lesson/runner/practice/TeachHintBehavior.h"

void RegisterPractice() {
  using namespace Inkleaf;
  engine::RegisterClasses<PracticeActivity, TriggerPracticeActivity, ContentInOut, LessonModuleInjecter,
                          ActivityManagerRunner, PracticeRunner, PracticeManager, TeachHintBehavior, HelpingHand,
                          SpokenTask>();
}
