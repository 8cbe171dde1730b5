#include "qa/RegisterQa.h"

#include "engine/fields/RegisterClass.h"
#include "qa/LKQAPanel.h"
#include "qa/QASupportManager.h"
#include "qa/player/Player.h"
#include "qa/stage/StageRehearsal.h"
#include "qa/touch/TouchPlayground.h"
#include "qa/writing/WritingPlayground.h"

namespace Inkleaf {

void RegisterQa() {
  engine::RegisterClasses<LKQAPanel, QASupportDraggableInterface, QASupportManager, StageRehearsal, TouchPlayground,
                          WritingPlayground>();
  AddPlayerWords();
}

}  // namespace Inkleaf
