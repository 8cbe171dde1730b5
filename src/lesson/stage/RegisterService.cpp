#include "engine/animation/Animator.h"
#include "engine/fields/RegisterClass.h"
#include "engine/stage/Camera.h"
#include "lesson/stage/board/LessonTeachingBoard.h"
#include "lesson/stage/board/LessonTeachingBoardAssets.h"
#include "lesson/stage/effects/LessonReward.h"
#include "lesson/stage/effects/LessonShutterEffect.h"
#include "lesson/stage/hints/HintBehavior.h"
#include "activities/general/hints/IdlePointer.h"
#include "lesson/stage/StageBehaviours.h"
#include "lesson/props/tweens/DarkMask.h"
#include "sound/SoundPlayer.h"

namespace ZM::LK::Core {

void RegisterService() {
  engine::RegisterClasses<LessonUtils, LessonUtilsHolder, LessonTeachingBoard, LessonTeachingBoardAssets, HintBehavior,
                          IdlePointer, LessonUtilsHolderBehaviour, MoveCameraBehaviour>();
}

}  // namespace ZM::LK::Core
