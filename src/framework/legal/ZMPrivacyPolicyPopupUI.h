#pragma once

#include "engine/assets/Asset.h"
#include "framework/legal/ZMPrivacyPolicyPopupUIPanel.h"

#include <array>

namespace engine {
class Template;
}

namespace ZM::Base {

/// The agreement on the screen: a first step, or one about an update, and after a no a second one that asks again.
class ZMPrivacyPolicyPopupUI : public engine::Component {
 public:
  using Step = engine::Ref<ZMPrivacyPolicyPopupUIPanel>;

  engine::Ref<engine::SceneObject> backgroundContainer;  // with a Fade
  engine::Ref<engine::SceneObject> customBackground;     // the parent of one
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
