#include "activities/speaking/RegisterSpeaking.h"
#include "activities/speaking/wheel/TurnTableActivity.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterWheel() {
  engine::RegisterClasses<SpinningWheel, TurnTableActivity>();
  AddSpinWord();
}
