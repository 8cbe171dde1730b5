#include "engine/fields/RegisterClass.h"
#include "lesson/stage/LessonUtilsHolder.h"
#include "lesson/stage/covers/AirPlaneTransition.h"
#include "lesson/stage/covers/BrushTransitions.h"
#include "lesson/stage/covers/FastTransition.h"
#include "lesson/stage/covers/FinishViewTransition.h"
#include "lesson/stage/covers/RainbowTransition.h"
#include "lesson/stage/covers/TransitionBehavior.h"

void RegisterCovers() {
  using namespace ZM::LK::Core;
  engine::RegisterClasses<RainbowTransition, AquaBrushTransition, BlueBrushTransition, YellowBrushTransition,
                          GreenBrushTransition, FinishViewTransition, FastTransition, AirPlaneTransition,
                          TransitionBehavior>();
}
