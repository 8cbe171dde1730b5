#include "lesson/stage/service/RegisterStageService.h"

#include "engine/animation/Animator.h"
#include "engine/fields/RegisterClass.h"
#include "engine/stage/Camera.h"
#include "lesson/stage/background/BackgroundTrasition.h"
#include "lesson/stage/background/PracticeBackgroundUtils.h"
#include "lesson/stage/board/LessonTeachingBoard.h"
#include "lesson/stage/board/LessonTeachingBoardAssets.h"
#include "lesson/stage/effects/LessonReward.h"
#include "lesson/stage/effects/LessonShutterEffect.h"
#include "lesson/stage/hints/HintBehavior.h"
#include "lesson/stage/hosts/AnimalSoundHelper.h"
#include "lesson/stage/hosts/LessonZumo.h"
#include "lesson/stage/language/CharacterAssets.h"
#include "lesson/stage/service/LessonUtilsHolder.h"
#include "lesson/stage/sound/AudioLibrary.h"
#include "lesson/stage/sound/GeneralSoundPlayer.h"
#include "lesson/stage/sound/MusicPlayer.h"
#include "lesson/stage/tweens/DarkMask.h"

namespace ZM::LK::Core {

void RegisterStageService() {
  using engine::RegisterClasses;
  RegisterClasses<LessonUtils, LessonUtilsHolder, LessonTeachingBoard, LessonTeachingBoardAssets, HintBehavior>();
  RegisterClasses<LessonAnimal, LessonZumo, ZumoCamera, LessonAnimalHolder, ZumoHolder, AnimalClothHelper, AnimalSoundHelper>();
  RegisterClasses<LessonBackground, CustomBackground, LessonBackgroundLoader, PracticeBackgroundUtils, BackgroundTrasition, ZoomInTransition, BambooTransition>();
  RegisterClasses<LessonReward, LessonShutterEffect, GeneralSoundPlayer, MusicPlayer, AudioLibrary>();
  RegisterClasses<CharacterAsset, WordAsset, SentenceAsset, CharacterDictionary, WrongAnswerCharacterListAsset, WriteStrokeConfigs>();
}

}  // namespace ZM::LK::Core
