#include "activities/general/RegisterGeneralActivities.h"
#include "activities/general/stick/StickGame.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterAttachGames() {
  using namespace ZM::LK::Lesson::AttachGameNS;
  engine::RegisterClasses<AttachItem, AttachArea, AttachGame, StickArea, StickGame>();
}
