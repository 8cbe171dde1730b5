/*
 * Posts the distinct id to the backend and keeps the channel that comes back. FetchData marks the
 * request as running, and HandleOnDataRequestDone ends it and fires one of the two events. The
 * state tells only whether the transfer worked: it is Completed even if the backend answered with
 * an error code and the failure event fired.
 */
#include "analytics/adapters/SensorsDataBackendDataChannel.h"

#include "analytics/ZMAnalyticsRuntimeUtils.h"
#include "common/log/ZMLogger.h"
#include "engine/base/Utf8.h"
#include "framework/ZMBase.h"
#include "framework/utilities/ZMBaseUIS.h"

using namespace ZM::Base;
using enum Inkleaf::SensorsDataBackendDataChannelsState;

namespace Inkleaf {
namespace {

void Log(const std::string& message) { ZMLogger::Log("<color=blue>SensorsDataBackendDataChannel</color>", message); }

}  // namespace

void SensorsDataBackendDataChannel::FetchData(const std::string& distinctId) {
  // Checks and sets the state in one step. After Failed or Completed a new call sends a new
  // request.
  if (std::exchange(state, Fetching) == Fetching) return;
  std::string body = ZMAnalyticsRuntimeUtils::DictionaryToJSONString({{"distinctId", distinctId}});
  // Adds a space after the first colon, which is the one behind the key: {"distinctId":"7"}
  // becomes {"distinctId": "7"}.
  body.insert(body.find(':') + 1, " ");
  auto request = engine::WebRequest::Post(ZMBaseUIS::GetRegionBasedUrl().value_or("") + "/ns/app/channel",
                                          std::move(body), "application/json");
  const BuildInformationData& build = ZMBase::Instance().RuntimeCoreData().buildInformationData;
  request.headers.insert(request.headers.end(), {{"x-app-platform", engine::utf8::Lowered(build.platform)},
                                                 {"x-app-version", build.bundleVersion},
                                                 {"x-app-identifier", build.bundleIdentifier},
                                                 {"x-app-api-version", "1"}});
  AnalyticsRequests::Send(std::move(request), Bind(this, &SensorsDataBackendDataChannel::HandleOnDataRequestDone));
}

void SensorsDataBackendDataChannel::HandleOnDataRequestDone(engine::WebTransfer& transfer) {
  state = transfer.Error().empty() ? Completed : Failed;
  const AnalyticsRequests::Answer answer = AnalyticsRequests::Read(transfer);
  if (answer.code != 0) {
    Log(state == Failed ? "Unable to fetch the channel data, no more retrying."
                        : fmt::format("Error received from backend data: {} - {}", answer.code, answer.msg));
    return OnFetchChannelDataFailed(answer.code);
  }
  Log("SensorsData Channels Data fetched!");
  // Stored before the event fires, so that handlers can also use GetChannelData. A failed request
  // leaves the earlier channel in place.
  channel = answer.data.channel;
  OnFetchChannelDataCompleted(channel);
}

}  // namespace Inkleaf
