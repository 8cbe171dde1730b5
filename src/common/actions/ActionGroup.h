#pragma once

#include "common/actions/TAction.h"

#include <vector>

namespace ZMCommon {

/// An action made of others.
class ActionGroup : public TAction {
 public:
  void AddAction(TAction& child);
  void CleanActionsList() { actions.clear(); }

 protected:
  void InitImplementation() override;
  void ResetImplementation() override;

  std::vector<engine::Ref<TAction>> actions;
};

/// Runs its children at the same time. It ends in the first step that finds all of them ended.
class CompositeAction : public ActionGroup {
 public:
  void CustomUpdate() override;

 protected:
  void StartActionImplementation() override;
};

/// Runs its children one after another. Without children it never ends.
class SequenceAction : public ActionGroup {
 public:
  void CustomUpdate() override;

 protected:
  void InitImplementation() override;
  void ResetImplementation() override;
  void StartActionImplementation() override;

 private:
  int currentExcuteIndex = -1;  // none
};

}  // namespace ZMCommon
