#include "lesson/runner/practice/ActivityChildComponent.h"

namespace Inkleaf {

void ActivityChildComponent::HandleCompEvent(CompEvent compEvent) {
  switch (compEvent) {
    case CompEvent::PracticeStart:
    case CompEvent::PracticeEnd: enableForPracticeStart = compEvent == CompEvent::PracticeStart; break;
    case CompEvent::RecordStart:
    case CompEvent::RecordEnd: enableForNotRecord = compEvent == CompEvent::RecordEnd; break;
    default: return;
  }
  RefreshEnable();
}

void ActivityChildComponent::ToggleEnable(bool enable) {
  SetEnabled(enable);
  RefreshEnable();
}

}  // namespace Inkleaf
