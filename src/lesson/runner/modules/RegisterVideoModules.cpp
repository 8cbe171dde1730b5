#include "lesson/runner/RegisterRunner.h"
#include "lesson/runner/modules/RegisterModule.h"
#include "lesson/runner/modules/VideoModules.h"

void Inkleaf::RegisterVideoModules() {
  RegisterModuleKinds<VideoLessonModule, VideoRecordLessonModule, VideoExpressionLessonModule, VideoSeekLessonModule,
                      VideoAttachGameLessonModule, VideoChoiceModule>();
}
