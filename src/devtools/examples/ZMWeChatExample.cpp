/*
 * Lets a developer try the WeChat, referral and push notification code by hand, one button for one
 * call to a singleton. When the component is created it launches the utilities and modules of
 * ZMBase, and logs the WeChat ids once they are ready. The button handlers don't wait for that
 * launch themselves.
 */
#include "devtools/examples/ZMWeChatExample.h"

#include "common/log/ZMLogger.h"
#include "engine/run/Application.h"
#include "framework/ZMBase.h"
#include "framework/proxies/ZMBasePushNotificationsProxyManager.h"
#include "wechat/ZMWeChat.h"
#include "wechat/referral/ZMReferral2.h"

namespace Inkleaf {

using ZM::Base::ZMBase;
using ZM::WeChat::ZMWeChat;

void ZMWeChatExample::OnCreated() {
  // Subscribes before the launch starts, so the event is caught even if the launch finishes within
  // the call.
  ZMBase::Instance().OnUtilitiesAndModulesLaunched.Add(this, [] {
    const auto& data = ZMBase::Instance().RuntimeCoreData().weChatInformationData;
    ZMLogger::Log("ZMWeChatExample", data.weChatAppID + " " + data.weChatTemplateID);
  });
  ZMBase::Instance().LaunchUtilitiesAndModules();
}

void ZMWeChatExample::OnBtnWeChatPopUpClick() { ZMWeChat::Instance().AnimateInWeChatPopup(); }

void ZMWeChatExample::OnBtnWeChatAuthLogin() {
  ZMWeChat::Instance().AuthLoginWeChat(
      Bind(this, [](const std::string&) { ZMLogger::Log("ZMWeChatExample", "Hello"); }));
}

void ZMWeChatExample::OnBtnTest() {
  // The two texts are joined without a separator, so the slash has to come from the start of
  // picture.
  ZMWeChat::Instance().ShareImageUrlToFriend(engine::Application::Backend() + picture);
  ZMLogger::Log("ZMWeChatExample", std::string("Is WeChat Installed: ") +
                                       (ZMWeChat::Instance().IsWeChatAppInstalled() ? "True" : "False"));
}

void ZMWeChatExample::OpenReferralPage() { ZMReferral2::Instance().OpenReferralPage("Example"); }

void ZMWeChatExample::OpenRewards() {
  // Acts as if a notification had been opened. The address goes into the JSON text unescaped, so
  // the backend must not contain quotes.
  ZM::Base::ZMBasePushNotificationsProxyManager::Instance().OnPushNotificationOpened(
      "Referral_OpenUserRewardsPage", R"({"url":")" + engine::Application::Backend() + R"(/pages/rewards.html"})");
}

}  // namespace Inkleaf
