#pragma once

#include "engine/base/Event.h"
#include "engine/base/Ref.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <string>

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace ZM::Base {

/// One step of the agreement. It ignores taps until it has stopped moving, so that nobody agrees by accident.
class ZMPrivacyPolicyPopupUIPanel : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> popup;  // the box that grows
  engine::Ref<engine::Text> clickableText;
  engine::Ref<engine::Button> agreeButton, cancelButton;
  float animateInDuration = 0.5f;

  engine::Event<> OnAgreeButtonTapped, OnQuitButtonTapped;
  engine::Event<const std::string&> OnHrefTextTapped;

  void Show(bool instantly);
  void Hide();
  bool WasAgreed() const { return wasAgreed; }

  void OnCreated() override;

 private:
  engine::Routine AnimateIn();

  bool isInteractive = false, wasAgreed = false;
};
ENGINE_DESCRIBE(ZMPrivacyPolicyPopupUIPanel, (engine::Component),
                (popup, clickableText, agreeButton, cancelButton, animateInDuration))

}  // namespace ZM::Base
