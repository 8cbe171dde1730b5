#include "lesson/runner/RegisterRunner.h"
#include "lesson/runner/modules/RegisterModule.h"
#include "lesson/runner/modules/SceneModules.h"

void Inkleaf::RegisterSceneModules() {
  RegisterModuleKinds<LessonModule, SceneActivityLessonModule, SceneSelectLessonModule, SceneMultiSelectLessonModule,
                      SceneMatchLessonModule, ScenePickLessonModule, SceneSeekLessonModule, FindThemOutLessonModule,
                      AttachGameModule, CombineCharacterLessonModule>();
}
