#include "account/family/ZMAccountAPIRequest.h"

#include "account/ZMAccountLogger.h"
#include "account/family/ZMAccountDataManager.h"
#include "common/text/TextTools.h"
#include "common/text/URLEncodedData.h"
#include "engine/base/Utf8.h"
#include "engine/fields/Enum.h"
#include "engine/fields/JsonWriter.h"
#include "engine/fields/RecordText.h"
#include "framework/ZMBase.h"
#include "framework/language/ZMBaseLanguageManager.h"
#include "framework/utilities/ZMBaseCryptoHelper.h"
#include "framework/utilities/ZMBaseUIS.h"
#include "framework/web/ZMWebRequest.h"

#include <algorithm>

using ZM::Base::ZMWebRequest;

namespace ZM::Account {
namespace {

constexpr const char* kTag = "ZMAccountAPIRequest";
constexpr const char* kApiVersion = "2";

using Type = ZMAccountAPICallType;
using enum Base::ZMBaseRegion;
using enum AccountCall::Brings;
constexpr AccountCall kCalls[] = {
    {Type::ValidationCode, "/code/send", China},
    {Type::CheckIfAccountExist, "/account/exist-qds?", China, true, Existence, true},
    {Type::LoginRegisterMobileOnEditor, "/account/mobile-login-register-bind", China, false, SignedIn},
    {Type::LoginRegisterMobile, "/account/qds-login-register-bind", China, false, SignedIn},
    {Type::LoginWithMobileNumber, "/account/login", China, false, SignedIn},
    {Type::LoginRegisterEmail, "/account/login", Global, false, SignedIn, true},
    {Type::Register, "/account/register", Global, false, SignedIn},
    {Type::LoginWithToken, "/account/refresh", Unknown, false, SignedIn, true},
    {Type::ResetPassword, "/gaccount/forget-pass", Global},
    {Type::RefreshUserProfileInformation, "/account/refresh", Unknown, true, Refreshed, true},
    {Type::UpdateKidProfile, "/s/kid/upsert", Unknown, true, Changed},
    {Type::UpdateEmail, "/account/reset-email", Global, true},
    {Type::UpdatePassword, "/account/reset-pass-url", Global, true, Page},
    {Type::DeleteAccount, "/account/delete", Global, true},
    {Type::DeleteAccountMobileNumber, "/s/account/delete", China, true},
    {Type::BindToThirdParty, "/account/bind", Unknown, true, Changed},
    {Type::UnbindFromThirdParty, "/account/unbind", Unknown, true, Changed},
    {Type::ConfirmReferralPopupSeenOnAccount, "/s/uis/referral/confirmPopup", Unknown, true, Nothing, true},
    {Type::FetchQrCodeWebUrl, "/s/uis/distribution/pullQrCode", Unknown, true, Page, true},
};

std::string Query(const ZMAccountAPIRequest::Fields& fields) {
  using Deploy::Runtime::EscapeUrl;
  std::string query;
  for (const auto& [key, value] : fields) {
    query += fmt::format("{}{}={}", query.empty() ? "" : "&", EscapeUrl(key), EscapeUrl(std::get<std::string>(value)));
  }
  return query;
}

std::string Body(const ZMAccountAPIRequest::Fields& fields) {
  engine::JsonWriter writer(engine::JsonLayout::Compact);
  writer.Begin('{');
  for (const auto& [key, value] : fields) {
    writer.Key(key);
    if (const auto* number = std::get_if<std::int64_t>(&value)) {
      writer.Integer(*number);
    } else {
      writer.Text(std::get<std::string>(value));
    }
  }
  writer.End('}');
  return writer.Take();
}

/// The headers contain a digest of the address and the body, exactly as they are sent.
engine::WebFields Headers(const std::string& url, const std::string& body, const std::string& token) {
  const Base::BuildInformationData& build = Base::ZMBase::Instance().RuntimeCoreData().buildInformationData;
  engine::WebFields headers = {{"Content-Type", "application/json"},
                               {"x-api-key", Base::ZMBaseCryptoHelper::MD5Hash(url + body)},
                               {"x-user-api-version", kApiVersion},
                               {"Language", engine::EnumName(Base::ZMBaseLanguageManager::Instance().language)},
                               {"x-app-platform", engine::utf8::Lowered(build.platform)},
                               {"x-app-version", build.bundleVersion},
                               {"x-app-identifier", build.bundleIdentifier},
                               {"x-app-api-version", kApiVersion}};
  if (!Inkleaf::Trimmed(token).empty()) headers.emplace_back("Authorization", token);
  return headers;
}

ZMAccountAPIResponse Read(const Base::ZMWebRequestResponseData& answer) {
  ZMAccountAPIResponse response;
  if (answer.webRequest->IsNetworkError() || Inkleaf::Trimmed(answer.TextData()).empty()) return response;
  engine::ReadRecord(response, answer.TextData());
  if (answer.hasError && response.code == Success) response.code = NoInternet;  // a server in between has answered
  return response;
}

}  // namespace

const AccountCall& AccountCall::Of(ZMAccountAPICallType type) {
  return *std::ranges::find(kCalls, type, &AccountCall::type);
}

Base::ZMBaseRegion ZMAccountAPIRequest::RegionOf(ZMAccountData::LoginTypes loginType) {
  static constexpr Base::ZMBaseRegion kRegions[] = {Unknown, Global, China};
  return kRegions[loginType];
}

std::string ZMAccountAPIRequest::GetEndpointApiBaseOnRegionType(const std::string& accountAPICalls) {
  const Base::ZMBaseRegion region = RegionOf(ZMAccountDataManager::Instance().AccountFlowType());
  return region == Unknown ? "" : Base::ZMBaseUIS::GetForcedRegionUrl(region).value_or("") + accountAPICalls;
}

void ZMAccountAPIRequest::Send(const AccountCall& call, Base::ZMBaseRegion region, const Fields& fields,
                               const std::string& token, Answer answer) {
  std::string url = Base::ZMBaseUIS::GetForcedRegionUrl(region).value_or("") + call.path;
  const bool isQuestion = url.ends_with('?');
  if (isQuestion) url += Query(fields);
  const std::string body = isQuestion ? "" : Body(fields);
  const engine::WebFields headers = Headers(url, body, token);
  ZMAccountLogger::Log(kTag, fmt::format("{} to {}", engine::EnumName(call.type), engine::AddressForLog(url)));

  ZMWebRequest::Configuration configuration = ZMWebRequest::GetRequestConfiguration(url, headers);
  if (!isQuestion) configuration = ZMWebRequest::PostRequestConfiguration(url, headers, body, "application/json");
  configuration.isAwaited = true;
  const auto request = ZMWebRequest::Make(std::move(configuration));
  if (!call.isRepeatable) request->SendOnlyOnce();
  request->OnRequestDone.Add(request.get(), [type = call.type, answer](const Base::ZMWebRequestResponseData& came) {
    const ZMAccountAPIResponse response = Read(came);
    const std::string renewed(Inkleaf::Trimmed(came.webRequest->ResponseHeader("Authorization")));
    ZMAccountLogger::Log(kTag, fmt::format("{} ended with code {}, {} bytes{}", engine::EnumName(type), response.code,
                                           came.TextData().size(), renewed.empty() ? "" : " and a token"));
    answer(response, renewed);
  });
}

}  // namespace ZM::Account

ENGINE_RECORD(ZM::Account::ZMAccountAPIResponse)
