#pragma once

#include "engine/assets/Asset.h"
#include "framework/legal/ZMPrivacyPolicyPopupUIPanel.h"

#include <array>

namespace engine {
class Template;
}

namespace ZM::Base {

/// The popup that asks for the agreement. It begins with the first step, or with the one about an updated policy; if
/// the user declines, the second step asks again.
class ZMPrivacyPolicyPopupUI : public engine::Component {
 public:
  using Step = engine::Ref<ZMPrivacyPolicyPopupUIPanel>;

  engine::Ref<engine::SceneObject> backgroundContainer;  // with a Fade
  engine::Ref<engine::SceneObject> customBackground;     // the parent of a product's own background
  Step firstStepPanel, secondStepPanel, updatePrivacyStepPanel;
  float delayToShowPopupTime = 0.3f;

  engine::Event<> OnAgreePrivacyPolicy, OnDisagreePrivacyPolicy;
  engine::Event<const std::string&> OnHrefTextTapped;

  void LoadUI(const engine::Asset<engine::Template>& background);
  void StartFlowFromUpdatePrivacyPopup();
  std::array<Step, 3> Steps() const { return {firstStepPanel, secondStepPanel, updatePrivacyStepPanel}; }

 private:
  void HandleCancel(const Step& step);
};
ENGINE_DESCRIBE(ZMPrivacyPolicyPopupUI, (engine::Component),
                (backgroundContainer, customBackground, firstStepPanel, secondStepPanel, updatePrivacyStepPanel,
                 delayToShowPopupTime))

}  // namespace ZM::Base
