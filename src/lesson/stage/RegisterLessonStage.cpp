#include "engine/animation/Animator.h"
#include "engine/fields/RegisterClass.h"
#include "engine/stage/Camera.h"
#include "lesson/props/tweens/DarkMask.h"
#include "lesson/stage/StageBehaviours.h"
#include "lesson/stage/board/LessonTeachingBoard.h"
#include "lesson/stage/board/LessonTeachingBoardAssets.h"
#include "lesson/stage/effects/LessonReward.h"
#include "lesson/stage/effects/LessonShutterEffect.h"
#include "lesson/stage/hints/HintBehavior.h"
#include "lesson/stage/hints/NextMove.h"
#include "lesson/stage/hints/OverCanvases.h"
#include "sound/SoundPlayer.h"

void RegisterLessonStage() {
  using namespace ZM::LK::Core;
  engine::RegisterClasses<LessonUtils, LessonUtilsHolder, LessonTeachingBoard, LessonTeachingBoardAssets, HintBehavior,
                          LeadsOn, OverCanvases, LessonUtilsHolderBehaviour, MoveCameraBehaviour>();
}
