#include "engine/fields/RegisterClass.h"
#include "lesson/touch/SvgButton.h"
#include "lesson/touch/TVController.h"
#include "lesson/touch/TapChecker.h"

void RegisterTouch() {
  using namespace ZM::LK::Core;
  engine::RegisterClasses<TapChecker, TapCheckerWithLayer, TVController, Inkleaf::SvgButton>();
}
