#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "lesson/chains/FinishListener.h"

namespace ZM::LK::Core {

/// Shows objects one after the other, and hides them at its next start. A timeline can pass "show" or "hide" to choose.
class ShowUIBehaviour : public InteractBehaviourTrigger {
 public:
  enum class Type { Scale, Move };  // they pop up, or slide in from the nearer edge
  enum class Action { Show, Hide };

  std::vector<engine::Ref<engine::SceneObject>> uiVisuals;
  Type type = Type::Scale;
  Action action = Action::Show;  // what the next start does

  /// The callback of a toggle that is still running is lost.
  void ToggleUI(bool show, engine::Callback<> callback = {});

  void OnCreated() override;
  void DoMyInteractLogic() override;
  void OnStart(const std::string& eventName, const std::string& eventParam) override;

 private:
  /// Returns the tween of the last object.
  engine::Tween Toggle(bool show);
  glm::vec3 Hidden(glm::vec3 shown) const;

  std::vector<glm::vec3> originals;  // scales or positions
  float screenHeight = 5;
};
ENGINE_DESCRIBE_ENUM(ShowUIBehaviour::Type, Scale, Move)
ENGINE_DESCRIBE_ENUM(ShowUIBehaviour::Action, Show, Hide)
ENGINE_DESCRIBE(ShowUIBehaviour, (InteractBehaviourTrigger), (uiVisuals, type, action))

}  // namespace ZM::LK::Core
