#pragma once

#include "analytics/ZMAnalytics.h"

#include <fmt/ranges.h>

namespace ZM::WeChat {

/// The analytics events on the way to following the official account.
struct ZMWeChatAnalyticsHelper {
  static void SendPopupShownEvent() { SendToBoth("WX_PopupShown"); }
  static void SendPopupTapEvent() { SendToBoth("WX_PopupTap"); }
  static void SendPopupCancelEvent() { SendToBoth("WX_PopupCancel"); }
  static void SendParentsLockSuccessEvent() { Send("WX_ParentsLockSuccess"); }
  static void SendUserFollowedEvent(int popupShownCount) {
    Send("WX_UserFollowed", {{"PopupShownCount", std::to_string(popupShownCount)}});
  }
  static void SendActiveRewardTypesEvent(const std::vector<std::string>& types) {
    Send("WX_ActiveRewardTypes", {{"ActiveRewardTypes", fmt::format("{}", fmt::join(types, ", "))}});
  }
  static void SendUserAuthorizeSubscriptionEvent() { Send("WX_UserAuthorizeSubscription"); }
  static void SendUserDenySubscriptionEvent() { Send("WX_UserDenySubscription"); }
  static void SendUserUnFollowedEvent() { Send("WX_UserUnFollowed"); }

 private:
  static void Send(const char* event, const Inkleaf::AnalyticsTexts& texts = {}) {
    Inkleaf::ZMAnalytics::Instance().Flurry.LogEvent(event, texts);
  }
  static void SendToBoth(const char* event) {
    Send(event);
    Inkleaf::ZMAnalytics::Instance().SensorsData.LogEvent(event);
  }
};

}  // namespace ZM::WeChat
