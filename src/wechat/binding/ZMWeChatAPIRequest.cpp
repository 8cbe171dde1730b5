#include "wechat/binding/ZMWeChatAPIRequest.h"

#include "framework/utilities/ZMBaseCryptoHelper.h"
#include "framework/utilities/ZMBaseUIS.h"
#include "framework/web/ZMWebRequest.h"
#include "wechat/ZMWeChatLogger.h"

namespace ZM::WeChat {
namespace {

using Base::ZMWebRequest;
using Base::ZMWebRequestResponseData;

constexpr auto kTag = "ZMWeChatAPIRequest";

/// Sends a request. Calls `answer` with the result, or with an empty one if the request has failed. With takesFaults,
/// the backend's error messages count as results too.
template <class Answer>
void Send(ZMWebRequest::Configuration configuration, Answer answer, bool takesFaults = false) {
  configuration.isAwaited = true;
  const auto request = ZMWebRequest::Make(std::move(configuration));
  request->OnRequestDone.Add(request.get(), [answer, takesFaults](const ZMWebRequestResponseData& came) {
    const bool isGood = came.responseCode == 500 ? takesFaults : came.responseCode == 200 && !came.hasError;
    if (!isGood) ZMWeChatLogger::LogError(kTag, fmt::format("HTTP Error: {}", came.responseCode));
    const std::string_view body = isGood ? came.TextData() : std::string_view();
    answer({body.begin(), body.end()});
  });
}

}  // namespace

std::string ZMWeChatAPICalls::GetBasicURL() { return Base::ZMBaseUIS::GetUrlBasedOnAccountType().value_or(""); }

void ZMWeChatAPIRequest::GetRequest(const std::string& address, const std::string& apiCall,
                                    const std::string& accountToken, Answer answer) {
  engine::WebFields headers = {{"x-api-key", Base::ZMBaseCryptoHelper::MD5Hash(apiCall)}};
  if (accountToken.empty()) {
    ZMWeChatLogger::LogError(kTag, "Token is null!");
  } else {
    headers.emplace_back("Authorization", accountToken);
  }
  Send(ZMWebRequest::GetRequestConfiguration(address, std::move(headers)), answer);
}

void ZMWeChatAPIRequest::PostRequest(const std::string& address, const std::string& apiCall,
                                     const std::string& requestBody, const std::string& accountToken, Answer answer) {
  ZMWeChatLogger::Log(kTag, "Posting to " + engine::AddressForLog(address));  // the body may hold a code
  if (accountToken.empty()) {
    ZMWeChatLogger::LogError(kTag, "Account token is empty, will not do the request!");
    return answer("");
  }
  engine::WebFields headers = {{"x-api-key", Base::ZMBaseCryptoHelper::MD5Hash(apiCall + requestBody)},
                               {"Authorization", accountToken},
                               {"Content-Type", "application/json"}};
  Send(ZMWebRequest::PostRequestConfiguration(address, std::move(headers), requestBody, "application/json"), answer,
       true);
}

void ZMWeChatAPIRequest::GetRequest(const std::string& address, Answer answer) {
  Send(ZMWebRequest::GetRequestConfiguration(address), answer);
}

void ZMWeChatAPIRequest::GetRequest(const std::string& address,
                                    engine::Callback<const std::vector<std::uint8_t>&> answer) {
  Send(ZMWebRequest::GetRequestConfiguration(address), answer);
}

}  // namespace ZM::WeChat
