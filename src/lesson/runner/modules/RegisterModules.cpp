#include "lesson/runner/modules/CharacterModules.h"
#include "lesson/runner/modules/GameModules.h"
#include "lesson/runner/modules/RegisterModuleKinds.h"
#include "lesson/runner/modules/SceneModules.h"
#include "lesson/runner/modules/SpeakingModules.h"
#include "lesson/runner/modules/VideoModules.h"

void RegisterModules() {
  using namespace Inkleaf;
  RegisterModuleKinds<ReadAndCombinePhoneticLessonModule, CharacterPracticeBaseLessonModule,
                      CharacterPracticeLessonModule, CharacterPracticeMultiS1LessonModule,
                      CharacterPractice_L3LessonModule, CharacterPractice_L4LessonModule,
                      CharacterPractice_L7LessonModule, SelectCharacterLessonModule, WritePinyinLessonModule>();
  engine::RegisterClass<SwipeMazeConfig>();
  RegisterModuleKinds<AreaItemAttachLessonModule, SelectSortCombineLessonModule, TapBalloonLessonModule,
                      JigsawGameModule, ConnectGameLessonModule, PaintingLessonModule, PictureBookLessonModule>();
  RegisterModuleKinds<LessonModule, SceneActivityLessonModule, SceneSelectLessonModule, SceneMultiSelectLessonModule,
                      SceneMatchLessonModule, ScenePickLessonModule, SceneSeekLessonModule, FindThemOutLessonModule,
                      AttachGameModule, CombineCharacterLessonModule>();
  engine::RegisterClass<PoemAsset>();
  RegisterModuleKinds<KeyWordTalkLessonModule, SceneRecordLessonModule, SceneZJBDLessonModule, SeekAndTalkLessonModule,
                      StickAndTalkLessonModule, OpenVoiceLessonModule, FollowReadLessonModule,
                      SceneFollowReadLessonModule, PoemLessonModule, PoemReadLessonModule, TurnTableLessonModule,
                      HurdlesRaceLessonMoudle, KaraokeLessonModule>();
  RegisterModuleKinds<VideoLessonModule, VideoRecordLessonModule, VideoExpressionLessonModule, VideoSeekLessonModule,
                      VideoAttachGameLessonModule, VideoChoiceModule>();
}
