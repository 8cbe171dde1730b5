#include "wechat/binding/ZMWeChatAPIRequest.h"

#include "framework/utilities/ZMBaseCryptoHelper.h"
#include "framework/utilities/ZMBaseUIS.h"
#include "framework/web/ZMWebRequest.h"
#include "wechat/ZMWeChatLogger.h"

#include <algorithm>

namespace ZM::WeChat {
namespace {

using Base::ZMWebRequest;
using Base::ZMWebRequestResponseData;

constexpr auto kTag = "ZMWeChatAPIRequest";

/// Hands on what came with one of these codes, or nothing.
template <class Answer>
void Send(ZMWebRequest::Configuration configuration, std::vector<std::int64_t> goodCodes, Answer answer) {
  const auto request = ZMWebRequest::Make(std::move(configuration));
  request->OnRequestDone.Add(request.get(), [answer, goodCodes](const ZMWebRequestResponseData& came) {
    const bool isGood = std::ranges::find(goodCodes, came.responseCode) != goodCodes.end();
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
  Send(ZMWebRequest::GetRequestConfiguration(address, std::move(headers)), {200}, answer);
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
  Send(ZMWebRequest::PostRequestConfiguration(address, std::move(headers), requestBody, "application/json"), {200, 500},
       answer);
}

void ZMWeChatAPIRequest::GetRequest(const std::string& address, Answer answer) {
  Send(ZMWebRequest::GetRequestConfiguration(address), {200}, answer);
}

void ZMWeChatAPIRequest::GetRequest(const std::string& address,
                                    engine::Callback<const std::vector<std::uint8_t>&> answer) {
  Send(ZMWebRequest::GetRequestConfiguration(address), {200}, answer);
}

}  // namespace ZM::WeChat
