/*
 * Talks to the follower service and fetches the invitation's picture, with one slot for each kind
 * of request. The subscription path has two steps: a POST to the service and, on success, the same
 * user data request that callers can start directly, so both share the userData slot. Text answers
 * are an empty string on failure. Pictures are looked up in the cache before a download, and
 * OnPopupImageRequestComplete hands them on.
 */
#include "wechat/data/ZMWeChatDataRequestProcessor.h"

#include "common/text/BackendAnswer.h"
#include "common/text/URLEncodedData.h"
#include "engine/drawing/ImageFile.h"
#include "framework/ZMBase.h"
#include "framework/cache/ZMBaseCacher.h"
#include "wechat/ZMWeChatLogger.h"

namespace ZM::WeChat {

/// The request to the follower service, which expects the fields in this order.
struct ZMWeChatSendOpenIDAndURLToBackendRequestData {
  std::string bundleId, openId, templateId, url, platform;
};
ENGINE_DESCRIBE(ZMWeChatSendOpenIDAndURLToBackendRequestData, (), (bundleId, openId, templateId, url, platform))

struct ZMWeChatSendOpenIDAndURLToBackendResponseData {
  // The defaults stand for failure, since success takes both code 0 and data true.
  bool data = false;
  int code = -1;
  std::string message;
};
ENGINE_DESCRIBE(ZMWeChatSendOpenIDAndURLToBackendResponseData, (), (data, code, message))

namespace {

using namespace Base;
using Caching::ZMBaseCacher;
using Deploy::Runtime::EscapeUrl;

constexpr auto kTag = "ZMWeChatDataRequestProcessor", kCacheKey = "ZMWeChat";

/// Returns whether the answer is complete. An interrupted answer has the code 200 too.
bool IsWhole(const ZMWebRequestResponseData& answer) { return answer.responseCode == 200 && !answer.hasError; }

}  // namespace

void ZMWeChatDataRequestProcessor::Replace(Request& running, ZMWebRequest::Configuration configuration,
                                           Handler handler) {
  // The old request is stopped before its slot is reused, because the assignment drops the handle
  // needed to stop it.
  if (running) running->StopRequest();
  running = ZMWebRequest::Make(std::move(configuration));
  running->OnRequestDone.Add(std::move(handler));
}

void ZMWeChatDataRequestProcessor::RequestUserData(const std::string& userBackendURL, const std::string& openID,
                                                   TextAnswer answer) {
  // Both values are escaped, since an & or = inside them would otherwise change the query.
  const std::string address = userBackendURL + "?openId=" + EscapeUrl(openID) + "&bundleId=" +
                              EscapeUrl(ZMBase::Instance().RuntimeCoreData().buildInformationData.bundleIdentifier);
  Replace(userData, ZMWebRequest::GetRequestConfiguration(address),
          Bind(this, [answer](const ZMWebRequestResponseData& came) {
            const std::string text = fmt::format("User Data Request Done With Code: {}", came.responseCode);
            if (IsWhole(came)) {
              ZMWeChatLogger::Log(kTag, text);
            } else {
              ZMWeChatLogger::LogError(kTag, text);
            }
            answer(IsWhole(came) ? std::string(came.TextData()) : std::string());
          }));
}

void ZMWeChatDataRequestProcessor::SendOpenIDAndURLToBackend(const std::string& userBackendURL,
                                                             const std::string& openID, const std::string& h5Url,
                                                             TextAnswer answer) {
  // Everything after the last slash gives way to the subscription path: "host/follow/user" becomes
  // "host/follow/subscribe/oneTimeMessage". Without a slash no request is sent, and the caller
  // gets the empty answer before this method returns.
  const std::size_t slash = userBackendURL.rfind('/');
  if (slash == std::string::npos) return answer("");
  const ZMBaseRuntimeCoreData& runtime = ZMBase::Instance().RuntimeCoreData();
  const ZMWeChatSendOpenIDAndURLToBackendRequestData body{runtime.buildInformationData.bundleIdentifier, openID,
                                                          runtime.weChatInformationData.weChatTemplateID, h5Url,
                                                          runtime.buildInformationData.platform};
  // The handler captures copies of the URL, the ID and the callback, because the caller's
  // references may have ended when it runs.
  Replace(subscription,
          ZMWebRequest::PostRequestConfiguration(userBackendURL.substr(0, slash) + "/subscribe/oneTimeMessage",
                                                 engine::WriteRecord(body, engine::JsonLayout::Compact),
                                                 "application/json"),
          Bind(this, [this, userBackendURL, openID, answer](const ZMWebRequestResponseData& came) {
            if (!IsWhole(came)) {
              ZMWeChatLogger::Log(
                  kTag, fmt::format("Send openID and url to back-end Request Failed With Code: {}", came.responseCode));
              return answer("");
            }
            const auto response = Inkleaf::ReadAnswer<ZMWeChatSendOpenIDAndURLToBackendResponseData>(came.TextData());
            ZMWeChatLogger::Log(kTag,
                                fmt::format("Got response for send openID and url to back-end : {}", response.code));
            // The service can refuse in an answer whose HTTP code is 200, so its own code and data
            // decide. Code 0 with data false, for instance, ends here with the empty answer.
            if (response.code != 0 || !response.data) return answer("");
            // The caller's callback is handed on and answered by this second request, which stops
            // a user data request that is already running.
            RequestUserData(userBackendURL, openID, answer);
          }));
}

void ZMWeChatDataRequestProcessor::RequestPopupImage(const std::string& url) {
  // The old download is stopped before the checks below, so it ends even when the new URL is empty
  // or its picture is in the cache.
  if (popupImage) popupImage->StopRequest();
  popupImage = nullptr;
  if (url.empty()) {
    return ZMWeChatLogger::LogError(kTag, "Popup Image URL is empty or NULL, please check the backend configuration!");
  }
  // The name of the cache entry. In "images/popup.png" the slash is at 6, so the name starts at 7:
  // "popup.png". Without a slash, npos + 1 wraps to 0 and the whole text is the name.
  const std::string fileName = url.substr(url.rfind('/') + 1);
  const auto onRead = Bind(this, [this](const std::optional<Bytes>& bytes) {
    if (bytes) OnPopupImageRequestComplete(*bytes);
  });
  if (ZMBaseCacher::Instance().ReadFromCache(kCacheKey, fileName, onRead)) {
    return ZMWeChatLogger::Log(kTag, "Reading from cache for popup image.");
  }
  Replace(popupImage, ZMWebRequest::GetRequestConfiguration(url),
          Bind(this, [this, fileName](const ZMWebRequestResponseData& came) {
            popupImage = nullptr;
            const std::span<const std::byte> body = came.BinaryData();
            if (came.hasError || body.empty()) {
              return ZMWeChatLogger::LogError(
                  kTag, fmt::format("Popup Image Request Failed With Code: {}", came.responseCode));
            }
            ZMWeChatLogger::Log(kTag, "Popup image has been downloaded");
            const auto* first = reinterpret_cast<const std::uint8_t*>(body.data());
            const Bytes bytes(first, first + body.size());
            engine::ImageFile::Open(bytes);  // throws if it isn't a picture, so that it isn't cached
            ZMBaseCacher::Instance().WriteToCache(kCacheKey, fileName, bytes);
            OnPopupImageRequestComplete(bytes);
          }));
}

}  // namespace ZM::WeChat
