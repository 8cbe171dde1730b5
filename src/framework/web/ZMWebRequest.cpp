#include "framework/web/ZMWebRequest.h"

#include "common/text/TextTools.h"
#include "engine/base/Utf8.h"
#include "engine/fields/Enum.h"
#include "engine/scene/World.h"
#include "engine/web/WebClient.h"
#include "framework/testmode/ZMBaseTestMode.h"
#include "framework/web/ZMWebRequestLogger.h"
#include "framework/web/ZMWebRequestManager.h"
#include "framework/web/ZMWebRequestUtils.h"

#include <algorithm>
#include <cctype>

namespace ZM::Base {
namespace {

constexpr std::string_view kTag = "ZMWebRequestInternal";
constexpr std::string_view kForcedRegionParameter = "forcedregion";
constexpr int kRequestTimeOut = 8, kMoreEachTime = 4, kLastTimeOut = 16;  // seconds
constexpr std::uint64_t kLeastProgress = 256;                             // bytes; a slower answer counts as stalled

engine::WebRequest Build(const ZMWebRequest::Configuration& from) {
  engine::WebRequest request;
  if (from.requestType != "POST") {
    request = engine::WebRequest::Get(from.url);
  } else if (!from.formData.empty()) {
    request = engine::WebRequest::PostSections(from.url, from.formData);
  } else if (!Inkleaf::Trimmed(from.requestBody).empty()) {
    request = engine::WebRequest::Post(from.url, from.requestBody, from.contentType);
  } else {
    request = engine::WebRequest::PostForm(from.url);
  }
  request.headers.insert(request.headers.end(), from.headers.begin(), from.headers.end());
  ZMWebRequest::AddForcedRegion(request);
  return request;
}

}  // namespace

void ZMWebRequest::AddForcedRegion(engine::WebRequest& request) {
  const auto region = ZMBaseTestMode::Instance().ForcedRegion();
  if (region != ZMBaseTestModeForcedRegion::None) {
    const std::string name = engine::utf8::Lowered(engine::EnumName(region));
    request.address =
        ZMWebRequestUtils::AddParametersToUrl(request.address, {{std::string(kForcedRegionParameter), name}});
    ZMWebRequestLogger::Log(kTag, fmt::format("Added \"{}\" parameter with value \"{}\". Url: {}",
                                              kForcedRegionParameter, name, engine::AddressForLog(request.address)));
  }
}

ZMWebRequest::GetRequestConfiguration::GetRequestConfiguration(std::string url, engine::WebFields headers)
    : Configuration{.url = std::move(url), .headers = std::move(headers), .requestType = "GET"} {}

ZMWebRequest::PostRequestConfiguration::PostRequestConfiguration(std::string url, std::string requestBody,
                                                                 std::string contentType)
    : PostRequestConfiguration(std::move(url), {}, std::move(requestBody), std::move(contentType)) {}
ZMWebRequest::PostRequestConfiguration::PostRequestConfiguration(std::string url, engine::WebFields headers,
                                                                 std::string requestBody, std::string contentType)
    : Configuration{.url = std::move(url),
                    .headers = std::move(headers),
                    .requestType = "POST",
                    .requestBody = std::move(requestBody),
                    .contentType = std::move(contentType)} {}
ZMWebRequest::PostRequestConfiguration::PostRequestConfiguration(std::string url, engine::WebFields headers,
                                                                 std::vector<engine::WebSection> formData)
    : Configuration{.url = std::move(url),
                    .headers = std::move(headers),
                    .requestType = "POST",
                    .formData = std::move(formData)} {}

std::shared_ptr<ZMWebRequest> ZMWebRequest::Make(Configuration configuration) {
  const std::shared_ptr<ZMWebRequest> made(new ZMWebRequest(std::move(configuration)));
  if (made->configuration.autoStart) made->StartRequest();
  return made;
}

ZMWebRequest::ZMWebRequest(Configuration with)
    : configuration(std::move(with)), request(Build(configuration)), firstTimeOut(kRequestTimeOut) {}

void ZMWebRequest::StartRequest() {
  if (std::exchange(isStarted, true)) return;
  state = ZMWebRequestState::Pending;
  ZMWebRequestManager::Instance().StartRequest(shared_from_this());
}

void ZMWebRequest::StopRequest() {
  if (state != ZMWebRequestState::Pending) return;
  state = ZMWebRequestState::None;
  if (transfer) transfer->Abort();
  if (engine::World::IsRunning()) ZMWebRequestManager::Instance().StopRequest(*this);  // also called as the run ends
}

void ZMWebRequest::Send() {
  ++attempts;
  uploaded = -1;
  transfer = engine::WebClient::Get().Send(request);
}

bool ZMWebRequest::IsUnderWay() {
  if (transfer->IsDone()) {
    state = ZMWebRequestState::Completed;
    return false;
  }
  const float sent = transfer->UploadProgress();
  if (sent != uploaded || transfer->BytesReceived() >= received + kLeastProgress) {
    uploaded = sent;
    received = transfer->BytesReceived();
    movedAt = engine::Time::Now();
  } else if (engine::Time::Now() - movedAt >= firstTimeOut + kMoreEachTime * (attempts - 1)) {
    state = ZMWebRequestState::Timeout;
  }
  return state == ZMWebRequestState::Pending;
}

bool ZMWebRequest::TryRestart() {
  if (state != ZMWebRequestState::Timeout || attempts >= attemptsLimit) return false;
  transfer->Abort();
  state = ZMWebRequestState::Pending;
  ZMWebRequestLogger::Log(kTag, fmt::format("Request timed out and will restart. Restart count: {}. Url: {}", attempts,
                                            engine::AddressForLog(configuration.url)));
  OnRequestWillRestart(attempts);
  return state == ZMWebRequestState::Pending;
}

void ZMWebRequest::SendOnlyOnce() {
  attemptsLimit = 1;
  firstTimeOut = kLastTimeOut;
}

bool ZMWebRequest::HasStalled() const {
  return configuration.isAwaited && (attempts > 1 || engine::Time::Now() - movedAt >= kRequestTimeOut);
}

void ZMWebRequest::GiveUp() {
  attemptsLimit = attempts;
  movedAt -= firstTimeOut + kMoreEachTime * attempts;  // times out now, unless there is progress in this frame
}

void ZMWebRequest::RaiseDone() {
  const std::string address = engine::AddressForLog(request.address);
  if (transfer->IsNetworkError() || transfer->IsHttpError()) {
    ZMWebRequestLogger::LogError(
        kTag, fmt::format("IsNetworkError: {} | IsHttpError: {} | ErrorInfo: {} | Url: {}",
                          transfer->IsNetworkError() ? "True" : "False", transfer->IsHttpError() ? "True" : "False",
                          transfer->Error(), address));
  } else if (state == ZMWebRequestState::Completed) {
    ZMWebRequestLogger::Log(
        kTag, fmt::format("Request completed. Url: {} | ResponseCode: {}", address, transfer->ResponseCode()));
  }
  OnRequestDone({.webRequest = transfer,
                 .responseCode = transfer->ResponseCode(),
                 .requestUrl = std::move(configuration.url),
                 .uriData = request.address,
                 .hasError = state == ZMWebRequestState::Timeout || !transfer->Error().empty(),
                 .errorMessage = transfer->Error(),
                 .customData = std::move(configuration.customData)});
  if (state == ZMWebRequestState::Timeout) transfer->Abort();
}

}  // namespace ZM::Base
