/*
 * Requests the valid privacy policy from the backend and publishes the outcome as one of two
 * events. FetchData builds the address from the test tier, adds the build's data as parameters and
 * headers, and sends the request. HandleRequestDone then separates a failed request, an answer
 * with an error code and a good policy. The state keeps a second request from starting while one
 * is running.
 */
#include "framework/legal/ZMPrivacyPolicyDataFetcher.h"

#include "common/log/ZMLogger.h"
#include "common/text/BackendAnswer.h"
#include "engine/base/Utf8.h"
#include "engine/fields/Enum.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "framework/data/ZMBaseServers.h"
#include "framework/language/ZMBaseLanguageManager.h"
#include "framework/testmode/ZMBaseTestMode.h"
#include "framework/web/ZMWebRequest.h"

namespace ZM::Base {
// The code begins as a broken answer, because 0 is what HandleRequestDone takes for success.
struct ZMPrivacyPolicyAnswer {
  int code = Inkleaf::kBrokenAnswer;
  std::string msg;
  ZMPrivacyPolicyData data;
};
ENGINE_DESCRIBE(ZMPrivacyPolicyAnswer, (), (code, msg, data))
}  // namespace ZM::Base

namespace ZM::Base {
namespace {
void Log(std::string_view message) { ZMLogger::Log("<color=red>ZMPrivacyPolicyDataFetcher</color>", message); }
}  // namespace

// The tier's name is the key in the table of servers. A tier without an entry gets no host, only
// the path.
std::string ZMPrivacyPolicyAPI::GetFetchPrivacyPolicyDataRequestUrl() {
  const ZMBaseServers& servers = ZMBaseServers::Get();
  const auto tier = servers.privacy.find(engine::EnumName(ZMBaseTestMode::Instance().TierType()));
  return (tier == servers.privacy.end() ? "" : servers.Address(tier->second)) + "/gms/privacy/";
}

ZMPrivacyPolicyDataFetcher& ZMPrivacyPolicyDataFetcher::Instance() {
  return engine::World::Get().Part<ZMPrivacyPolicyDataFetcher>();
}

void ZMPrivacyPolicyDataFetcher::FetchData() {
  // Blocks only a request in progress; after Failed or Completed, another call sends a new one.
  if (IsFetching()) return;
  state = State::Fetching;
  const BuildInformationData& build = ZMBase::Instance().RuntimeCoreData().buildInformationData;
  const std::string address = ZMPrivacyPolicyAPI::GetFetchPrivacyPolicyDataRequestUrl();
  Log(fmt::format("Request: {} | x-app-api-version: {} | ", address, ZMPrivacyPolicyAPI::APIVersion));
  const auto request = ZMWebRequest::Make(
      ZMWebRequest::GetRequestConfiguration(address + ZMPrivacyPolicy::GetURLParameters(),
                                            {{"Content-Type", "application/json"},
                                             {"x-app-api-version", std::to_string(ZMPrivacyPolicyAPI::APIVersion)},
                                             {"Language", engine::EnumName(ZMBaseLanguageManager::Instance().language)},
                                             {"x-app-platform", engine::utf8::Lowered(build.platform)},
                                             {"x-app-version", build.bundleVersion},
                                             {"x-app-identifier", build.bundleIdentifier}}));
  request->SetRequestRequestAttemptsLimit(1);
  request->OnRequestDone.Add(this, &ZMPrivacyPolicyDataFetcher::HandleRequestDone);
}

// Each path sets the state before it publishes, because the legal check returns early while
// IsFetching is true and would otherwise never continue.
void ZMPrivacyPolicyDataFetcher::HandleRequestDone(const ZMWebRequestResponseData& response) {
  if (response.hasError) {
    Log("Unable to fetch the data, no more retrying.");
    state = State::Failed;
    return OnFetchPrivacyPolicyDataFailed(-1);
  }
  Log("Privacy Policy Data fetched!");
  state = State::Completed;
  // The function passed here tests that the policy has an address, since the popup's link opens
  // it.
  const auto answer = Inkleaf::ReadAnswer<ZMPrivacyPolicyAnswer>(
      response.TextData(), [](const ZMPrivacyPolicyAnswer& one) { return !one.data.url.empty(); });
  if (answer.code != 0) {
    Log(fmt::format("Error received from backend data: {} - {}", answer.code, answer.msg));
    // The state is already Completed here: an answer with code 5 publishes the failed event with
    // 5, whereas a failed request gives -1.
    return OnFetchPrivacyPolicyDataFailed(answer.code);
  }
  // Set only after a good answer, so an error leaves the previous value.
  fetchedDataUrl = response.uriData;
  OnFetchPrivacyPolicyDataCompleted(answer.data);
}

}  // namespace ZM::Base
