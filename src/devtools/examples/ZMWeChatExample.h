/*
 * A component whose button handlers start WeChat and referral flows. Opening the monthly sharing
 * is done by a member of its own, while the other handlers are defined in the source file and go
 * through singletons.
 */
#pragma once

#include "engine/scene/Component.h"
#include "wechat/referral/LKMonthlySharing.h"

namespace Inkleaf {

/// Buttons for all functions that use WeChat.
class ZMWeChatExample : public engine::Component {
 public:
  std::string picture = "/pictures/parents/invitation.png";  // a path on the backend

  void OnBtnWeChatPopUpClick();
  void OnBtnWeChatAuthLogin();
  void OnBtnTest();
  void OpenReferralPage();
  void OpenMonthlySharing() { monthlySharing.OpenWebPage(); }
  void OpenRewards();

  void OnCreated() override;

 private:
  // Held by value, so it lives as long as this component.
  LKMonthlySharing monthlySharing;
};
ENGINE_DESCRIBE(ZMWeChatExample, (engine::Component),
                (picture, OnBtnWeChatPopUpClick, OnBtnWeChatAuthLogin, OnBtnTest, OpenReferralPage, OpenMonthlySharing,
                 OpenRewards))

}  // namespace Inkleaf
