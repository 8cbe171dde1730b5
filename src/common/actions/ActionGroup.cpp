#include "common/actions/ActionGroup.h"

namespace ZMCommon {

void ActionGroup::AddAction(TAction& child) {
  child.Init();
  actions.emplace_back(&child);
}

void ActionGroup::InitImplementation() {
  for (const auto& child : actions) child->Init();
}
void ActionGroup::ResetImplementation() {
  for (const auto& child : actions) child->Reset();
}

void CompositeAction::StartActionImplementation() {
  for (const auto& child : actions) child->StartAction();
}

void CompositeAction::CustomUpdate() {
  bool anyUpdated = false;
  for (const auto& child : actions) {
    if (child->IsActionEnd()) continue;
    child->CustomUpdate();
    anyUpdated = true;
  }
  if (!anyUpdated && !IsActionEnd()) ActionEnd();
}

void SequenceAction::InitImplementation() {
  ActionGroup::InitImplementation();
  currentExcuteIndex = -1;
}
void SequenceAction::ResetImplementation() {
  ActionGroup::ResetImplementation();
  currentExcuteIndex = -1;
}

void SequenceAction::StartActionImplementation() {
  currentExcuteIndex = 0;
  if (!actions.empty()) actions.front()->StartAction();
}

void SequenceAction::CustomUpdate() {
  const int count = static_cast<int>(actions.size());
  if (currentExcuteIndex < 0 || currentExcuteIndex >= count) return;
  TAction& current = *actions.at(currentExcuteIndex);
  current.CustomUpdate();
  if (!current.IsActionEnd()) return;
  if (++currentExcuteIndex == count) {
    ActionEnd();
  } else {
    actions.at(currentExcuteIndex)->StartAction();
  }
}

}  // namespace ZMCommon
