#include "engine/fields/RegisterClass.h"
#include "lesson/runner/intro/IntroActivity.h"
#include "lesson/runner/intro/LKEndingActivity.h"
#include "lesson/runner/intro/OpeningManager.h"
#include "lesson/runner/intro/RainbowLoading.h"
#include "lesson/runner/intro/TransitionActivity.h"
#include "lesson/runner/intro/ZumoHeadEnd.h"

void RegisterIntro() {
  using namespace Inkleaf;
  engine::RegisterClasses<IntroActivity, LKEndingActivity, OpeningManager, ZumoHeadEnd,
                          ZM::LK::Core::TransitionActivity, RainbowLoading>();
}
