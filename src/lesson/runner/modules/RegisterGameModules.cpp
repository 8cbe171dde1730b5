#include "lesson/runner/RegisterRunner.h"
#include "lesson/runner/modules/GameModules.h"
#include "lesson/runner/modules/RegisterModule.h"

void Inkleaf::RegisterGameModules() {
  engine::RegisterClass<SwipeMazeConfig>();
  RegisterModuleKinds<AreaItemAttachLessonModule, SelectSortCombineLessonModule, TapBalloonLessonModule,
                      JigsawGameModule, ConnectGameLessonModule, PaintingLessonModule, PictureBookLessonModule>();
}
