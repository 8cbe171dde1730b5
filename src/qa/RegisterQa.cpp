#include "engine/fields/RegisterClass.h"
#include "qa/LKQAPanel.h"
#include "qa/LKTestModeActionListener.h"
#include "qa/QASupportManager.h"
#include "qa/SpeechTestPanel.h"

void RegisterQa() {
  using namespace Inkleaf;
  engine::RegisterClasses<LKQAPanel, QASupportDraggableInterface, QASupportManager, LKTestModeActionListener,
                          RuvoVoiceDemo, RuvoTest>();
}
