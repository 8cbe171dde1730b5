#include "engine/fields/RegisterClass.h"
#include "qa/LKQAPanel.h"
#include "qa/QASupportManager.h"

void RegisterQa() {
  using namespace Inkleaf;
  engine::RegisterClasses<LKQAPanel, QASupportDraggableInterface, QASupportManager>();
}
