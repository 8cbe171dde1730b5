#include "lesson/runner/RegisterRunner.h"
#include "lesson/runner/modules/RegisterModule.h"
#include "lesson/runner/modules/SpeakingModules.h"

void Inkleaf::RegisterSpeakingModules() {
  engine::RegisterClass<PoemAsset>();
  RegisterModuleKinds<KeyWordTalkLessonModule, SceneRecordLessonModule, SceneZJBDLessonModule, SeekAndTalkLessonModule,
                      StickAndTalkLessonModule, OpenVoiceLessonModule, FollowReadLessonModule,
                      SceneFollowReadLessonModule, PoemLessonModule, PoemReadLessonModule, TurnTableLessonModule,
                      HurdlesRaceLessonMoudle, KaraokeLessonModule>();
}
