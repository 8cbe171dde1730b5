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

  /// Returns the server for the signed-in account's region, or an empty text if the backend has provided none.
  static std::string GetBasicURL();
};

/// Each request calls back once, with the answer's text, or with an empty text if it has failed.
struct ZMWeChatAPIRequest {
  using Answer = engine::Callback<const std::string&>;

  static void GetRequest(const std::string& address, const std::string& apiCall, const std::string& accountToken,
                         Answer answer);
  /// Also passes on error messages of the backend. Sends nothing without a token.
  static void PostRequest(const std::string& address, const std::string& apiCall, const std::string& requestBody,
                          const std::string& accountToken, Answer answer);
  // These requests are neither signed nor sent with a token.
  static void GetRequest(const std::string& address, Answer answer);
  static void GetRequest(const std::string& address, engine::Callback<const std::vector<std::uint8_t>&> answer);
};

}  // namespace ZM::WeChat
