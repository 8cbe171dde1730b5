#include "activities/general/stick/StickGame.h"
#include "engine/fields/RegisterClass.h"

void RegisterStick() {
  using namespace Inkleaf;
  using namespace ZM::LK::Lesson::AttachGameNS;
  engine::RegisterClasses<AttachItem, AttachArea, AttachGame, StickArea, StickGame>();
}
