#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "lesson/chains/FinishListener.h"

namespace ZM::LK::Core {

/// Shows things one after the other, and at its next turn hides them. A timeline may say "show" or "hide".
class ShowUIBehaviour : public InteractBehaviourTrigger {
 public:
  enum class Type { Scale, Move };  // they pop up, or slide in from the nearer edge
  enum class Action { Show, Hide };

  std::vector<engine::Ref<engine::SceneObject>> uiVisuals;
  Type type = Type::Scale;
  Action action = Action::Show;  // the next one

  /// The callback of a toggle that is still under way is lost.
  void ToggleUI(bool show, engine::Callback<> callback = {});

  void OnCreated() override;
  void DoMyInteractLogic() override;
  void OnStart(const std::string& eventName, const std::string& eventParam) override;

 private:
  /// Answers the last one's tween.
  engine::Tween Toggle(bool show);
  glm::vec3 Hidden(glm::vec3 shown) const;

  std::vector<glm::vec3> originals;  // scales or places
  float screenHeight = 5;
};
ENGINE_DESCRIBE_ENUM(ShowUIBehaviour::Type, Scale, Move)
ENGINE_DESCRIBE_ENUM(ShowUIBehaviour::Action, Show, Hide)
ENGINE_DESCRIBE(ShowUIBehaviour, (InteractBehaviourTrigger), (uiVisuals, type, action))

}  // namespace ZM::LK::Core
