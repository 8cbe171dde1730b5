#pragma once

#include "app/navigation/LKNavigationUIStandaloneButton.h"

namespace Inkleaf {

/// Opens the page with the teacher's code, behind the parents' lock. It shakes until it was pressed once.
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

/// Opens the page on which a family invites others.
class LKReferralStandaloneButton : public LKNavigationUIStandaloneButton {
 public:
  bool CanShowCondition() const override;
  void OnButtonPressed() override;
};
ENGINE_DESCRIBE(LKReferralStandaloneButton, (LKNavigationUIStandaloneButton), ())

}  // namespace Inkleaf
