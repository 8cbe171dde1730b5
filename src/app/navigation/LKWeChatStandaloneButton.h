#pragma once

#include "app/navigation/LKNavigationUIStandaloneButton.h"

namespace Inkleaf {

/// Opens the page with the teacher's WeChat code, behind the parents' lock. It shakes until it is pressed for the first
/// time.
class LKWeChatStandaloneButton : public LKNavigationUIStandaloneButton {
 public:
  bool CanShowCondition() const override { return true; }
  bool CanShakeCondition() const override { return CanShowCondition() && canShake; }
  void OnButtonPressed() override;
  void OnEnabled() override;

 private:
  void TurnOffShake();

  bool canShake = true;
};
ENGINE_DESCRIBE(LKWeChatStandaloneButton, (LKNavigationUIStandaloneButton), ())

/// Opens the page for inviting other families.
class LKReferralStandaloneButton : public LKNavigationUIStandaloneButton {
 public:
  bool CanShowCondition() const override;
  void OnButtonPressed() override;
};
ENGINE_DESCRIBE(LKReferralStandaloneButton, (LKNavigationUIStandaloneButton), ())

}  // namespace Inkleaf
