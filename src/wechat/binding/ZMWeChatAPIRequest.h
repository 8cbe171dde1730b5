#pragma once

#include "engine/base/Callback.h"

#include <cstdint>
#include <string>
#include <vector>

namespace ZM::WeChat {

/// The backend's calls for linking accounts. Requests are signed with the path and the body.
struct ZMWeChatAPICalls {
  static constexpr auto WeChatAccountBindingAPICall = "/s/wechat/bindByApp";
  static constexpr auto WeChatAccountUnbindingAPICall = "/s/wechat/unbind";
  static constexpr auto GetTempQRCodeAPICall = "/s/wechat/tempQRCode";
  static constexpr auto GetTempQRCodeAPICallParameters = "?bundleId=";
  static constexpr auto GetWeChatAccountBindingStatusAPICall = "/s/wechat/bind/status";

  /// For the region of the signed-in account; empty if the backend has named none.
  static std::string GetBasicURL();
};

/// Each call answers once: with the text, or with an empty one if it failed.
struct ZMWeChatAPIRequest {
  using Answer = engine::Callback<const std::string&>;

  static void GetRequest(const std::string& address, const std::string& apiCall, const std::string& accountToken,
                         Answer answer);
  /// The backend's own errors are answers too. Without a token nothing is sent.
  static void PostRequest(const std::string& address, const std::string& apiCall, const std::string& requestBody,
                          const std::string& accountToken, Answer answer);
  // Neither signed nor with a token.
  static void GetRequest(const std::string& address, Answer answer);
  static void GetRequest(const std::string& address, engine::Callback<const std::vector<std::uint8_t>&> answer);
};

}  // namespace ZM::WeChat
