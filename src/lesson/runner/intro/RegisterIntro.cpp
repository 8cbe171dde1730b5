#include "engine/fields/RegisterClass.h"
#include "lesson/runner/RegisterRunner.h"
#include "lesson/runner/intro/IntroActivity.h"
#include "lesson/runner/intro/LKEndingActivity.h"
#include "lesson/runner/intro/OpeningManager.h"
#include "lesson/runner/intro/TransitionActivity.h"
#include "lesson/runner/intro/ZumoHeadEnd.h"

void Inkleaf::RegisterIntro() {
  engine::RegisterClasses<IntroActivity, LKEndingActivity, OpeningManager, ZumoHeadEnd,
                          ZM::LK::Core::TransitionActivity>();
}
