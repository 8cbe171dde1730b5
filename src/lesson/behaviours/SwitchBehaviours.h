#pragma once

#include "lesson/chains/FinishListener.h"

#include <string>
#include <vector>

namespace ZM::LK::Lesson {

using Core::InteractBehaviourTrigger;

/// The base of steps that switch something on or off, and back after a duration if there is one.
class SwitchBehaviour : public InteractBehaviourTrigger {
 public:
  double duration = -1;  // in seconds; 0 and less: no switching back

  void DoMyInteractLogic() override;

 protected:
  virtual void Apply() = 0;
};
ENGINE_DESCRIBE(SwitchBehaviour, (InteractBehaviourTrigger), (duration))

enum class ActiveType { Toggle, Active, InActive };
ENGINE_DESCRIBE_ENUM(ActiveType, Toggle, Active, InActive)

/// Shows, hides or toggles objects; by default its own.
class ActiveBehaviour : public SwitchBehaviour {
 public:
  std::vector<engine::Ref<engine::SceneObject>> visuals;
  ActiveType activeType = ActiveType::Toggle;
  bool fades = false;  // in or out, instead of at once

 protected:
  void Apply() override;
};
ENGINE_DESCRIBE(ActiveBehaviour, (SwitchBehaviour), (visuals, activeType, fades))

enum class EnableType { Toggle, Enable, Disable };
ENGINE_DESCRIBE_ENUM(EnableType, Toggle, Enable, Disable)

/// Enables, disables or toggles components.
class EnableMultiBehaviour : public SwitchBehaviour {
 public:
  std::vector<engine::Ref<engine::Component>> targetBehaviourArr;
  EnableType enableType = EnableType::Toggle;

  void UpdateEnableState() { Apply(); }

 protected:
  void Apply() override;
};
ENGINE_DESCRIBE(EnableMultiBehaviour, (SwitchBehaviour), (targetBehaviourArr, enableType))

class EnableBehaviour : public EnableMultiBehaviour {
 public:
  engine::Ref<engine::Component> targetBehaviour;

 protected:
  void Apply() override;
};
ENGINE_DESCRIBE(EnableBehaviour, (EnableMultiBehaviour), (targetBehaviour))

/// Hides all objects with certain names.
class HideObjectBehavior : public Core::InteractBehaviourTrigger {
 public:
  std::vector<std::string> hidingNames;
  engine::Ref<engine::SceneObject> fromSceneNode;  // default: its own object
  bool hideOnStart = false;

  void HideAll();
  void DoMyInteractLogic() override;
  void OnStarted() override;
};
ENGINE_DESCRIBE(HideObjectBehavior, (Core::InteractBehaviourTrigger),
                (hidingNames, fromSceneNode, hideOnStart, HideAll))

}  // namespace ZM::LK::Lesson
