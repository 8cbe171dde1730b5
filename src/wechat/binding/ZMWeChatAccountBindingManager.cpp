#include "wechat/binding/ZMWeChatAccountBindingManager.h"

#include "common/text/BackendAnswer.h"
#include "common/text/URLEncodedData.h"
#include "engine/drawing/ImageFile.h"
#include "engine/fields/RecordText.h"
#include "framework/ZMBase.h"
#include "framework/events/BindingEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "framework/proxies/ZMBaseAccountProxyManager.h"
#include "wechat/ZMWeChatLogger.h"
#include "wechat/binding/ZMWeChatAPIRequest.h"
#include "wechat/binding/ZMWeChatMessages.h"

namespace ZM::WeChat {

struct ZMWeChatAccountBindingRequestData {
  std::string code, bundleId, platform;  // the order of the fields in the request
};
ENGINE_DESCRIBE(ZMWeChatAccountBindingRequestData, (), (code, bundleId, platform))

struct ZMWeChatAccountBindingResponseData {
  int code = -1;
  std::string message;
};
ENGINE_DESCRIBE(ZMWeChatAccountBindingResponseData, (), (code, message))

struct ZMWeChatGetWeChatBindingStatusResponseData {
  bool data = false;
  int code = -1;
};
ENGINE_DESCRIBE(ZMWeChatGetWeChatBindingStatusResponseData, (), (data, code))

struct ZMWeChatTempQRCodeData {
  std::int64_t expireAt = 0;  // seconds until the code expires
  std::string url;
};
ENGINE_DESCRIBE(ZMWeChatTempQRCodeData, (), (expireAt, url))

struct ZMWeChatGetTempQRCodeResponseData {
  int code = -1;
  ZMWeChatTempQRCodeData data;
};
ENGINE_DESCRIBE(ZMWeChatGetTempQRCodeResponseData, (), (code, data))

namespace {

using namespace Base;
using Calls = ZMWeChatAPICalls;

constexpr auto kTag = "ZMWeChatAccountBindingManager", kSdk = "WeChat";
constexpr int kBoundToAnother = 4033;

template <class Event, class... Values>
void Publish(const Values&... values) {
  ZMBaseEventAggregator::GetEvent<Event>().Publish(kSdk, values...);
}

/// Parses an answer. Only logs its code, because the rest may be secret.
template <class T>
T Read(const char* what, const std::string& text) {
  const T response = text.empty() ? T() : Inkleaf::ReadAnswer<T>(text);  // empty if the request has failed
  ZMWeChatLogger::Log(kTag, fmt::format("{} Request Completed with code {}", what, response.code));
  return response;
}

std::string Family() { return Account::ZMBaseAccountProxyManager::Instance().GetAccountUserID(); }

/// Wraps a callback so that an answer is dropped if another family has signed in meanwhile.
template <class Handle>
auto ForThisFamily(Handle handle) {
  return [handle, asker = Family()](const auto& came) {
    const std::string now = Family();
    if (now.empty() || now == asker) handle(came);
  };
}

const BuildInformationData& Build() { return ZMBase::Instance().RuntimeCoreData().buildInformationData; }

}  // namespace

void ZMWeChatAccountBindingManager::Initialize(int boundCheckTimes, int boundCheckInterval) {
  checkTimes = boundCheckTimes;
  checkInterval = boundCheckInterval;
  const auto answer = [this]<class Event>(Event& event,
                                          void (ZMWeChatAccountBindingManager::*method)(const std::string&)) {
    event.Subscribe(this, [this, method](const std::string& name, const std::string& token) {
      if (name == kSdk) (this->*method)(token);
    });
  };
  using Self = ZMWeChatAccountBindingManager;
  answer(ZMBaseEventAggregator::GetEvent<OnAccountBindingStatusRequested>(), &Self::RequestStatus);
  answer(ZMBaseEventAggregator::GetEvent<OnAccountBindingRequested>(), &Self::RequestBinding);
  answer(ZMBaseEventAggregator::GetEvent<OnAccountUnBindingRequested>(), &Self::RequestUnbinding);
  answer(ZMBaseEventAggregator::GetEvent<OnAccountBindingQRCodeDataRequested>(), &Self::RequestTempQRCode);
  ZMBaseEventAggregator::GetEvent<OnAccountOpenSocialAppRequested>().Subscribe(this, [this](const std::string& name) {
    if (name == kSdk) sdkManager.TryOpenWeChatApp();
  });
  Publish<OnAccountBindingEnabled>(ZMWeChatMessages::GetDictionary());
}

void ZMWeChatAccountBindingManager::AccountBindingCanceled() { Publish<OnAccountBindingCanceled>(); }

void ZMWeChatAccountBindingManager::RequestStatus(const std::string& token) {
  const std::string path = Calls::GetWeChatAccountBindingStatusAPICall;
  ZMWeChatAPIRequest::GetRequest(Calls::GetBasicURL() + path, path, token,
                                 Bind(this, ForThisFamily([](const std::string& text) {
                                        const auto came = Read<ZMWeChatGetWeChatBindingStatusResponseData>(
                                            "Get WeChat Binding Status", text);
                                        Publish<OnAccountBindingStatusUpdated>(came.code == 0 && came.data);
                                      })));
}

void ZMWeChatAccountBindingManager::RequestBinding(const std::string& token) {
  if (!sdkManager.IsWeChatAppInstalled()) return Publish<OnAccountBindingSDKNotInstalled>();
  sdkManager.TryAuthLogin(Bind(this, [this, token, asker = Family()](const std::string& code) {
    // the family may have signed out meanwhile
    asker == Family() ? BindWithCode(code, token) : AccountBindingCanceled();
  }));
}

void ZMWeChatAccountBindingManager::BindWithCode(const std::string& code, const std::string& token) {
  const std::string path = Calls::WeChatAccountBindingAPICall;
  const ZMWeChatAccountBindingRequestData body{code, Build().bundleIdentifier, Build().platform};
  ZMWeChatAPIRequest::PostRequest(
      Calls::GetBasicURL() + path, path, engine::WriteRecord(body, engine::JsonLayout::Compact), token,
      Bind(this, ForThisFamily([](const std::string& text) {
             const int result = Read<ZMWeChatAccountBindingResponseData>("WeChat Account Binding", text).code;
             const std::string message = result == 0                 ? ""
                                         : result == kBoundToAnother ? "AccountAlreadyBindTextKey"
                                                                     : "BindingFailedTextKey";
             Publish<OnAccountBindingComplete>(result == 0, message);
           })));
}

void ZMWeChatAccountBindingManager::RequestUnbinding(const std::string& token) {
  ZMWeChatLogger::Log(kTag, "Requesting to unbind WeChat Account.");
  const std::string path = Calls::WeChatAccountUnbindingAPICall;
  ZMWeChatAPIRequest::PostRequest(
      Calls::GetBasicURL() + path, path, "", token,
      Bind(this, ForThisFamily([](const std::string& text) {
             Publish<OnAccountUnBindingComplete>(
                 Read<ZMWeChatAccountBindingResponseData>("WeChat Account Unbinding", text).code == 0);
           })));
}

void ZMWeChatAccountBindingManager::RequestTempQRCode(const std::string& token) {
  const std::string path = Calls::GetTempQRCodeAPICall;
  const std::string query =
      Calls::GetTempQRCodeAPICallParameters + Deploy::Runtime::EscapeUrl(Build().bundleIdentifier);
  ZMWeChatAPIRequest::GetRequest(
      Calls::GetBasicURL() + path + query, path, token,
      Bind(this, ForThisFamily([this](const std::string& text) {
             const auto came = Read<ZMWeChatGetTempQRCodeResponseData>("GetTempQRCode", text);
             if (came.code != 0 || came.data.url.empty()) return Publish<OnAccountBindingQRCodeDataRequestFailed>();
             using Picture = std::vector<std::uint8_t>;
             const engine::Callback<const Picture&> onPicture(
                 this, ForThisFamily([this, life = came.data.expireAt](const Picture& picture) {
                   if (!engine::ImageFile::IsPicture(picture))
                     return Publish<OnAccountBindingQRCodeDataRequestFailed>();
                   Publish<OnAccountBindingScanQRCodeTimeLimitationDataLoaded>(checkTimes, checkInterval);
                   Publish<OnAccountBindingQRCodeDataLoaded>(life, picture);
                 }));
             ZMWeChatAPIRequest::GetRequest(came.data.url, onPicture);
           })));
}

}  // namespace ZM::WeChat
