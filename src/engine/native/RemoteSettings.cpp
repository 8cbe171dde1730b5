#include "engine/native/RemoteSettings.h"

#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "engine/native/DeviceSettings.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "engine/web/WebClient.h"

#include <boost/json.hpp>

namespace engine {
namespace {

namespace json = boost::json;

constexpr std::string_view kCache = "remoteSettings";

json::object ToJson(const RemoteSettings::Fields& fields) {
  json::object record;
  for (const auto& [name, value] : fields) record[name] = value;
  return record;
}

}  // namespace

RemoteSettings& RemoteSettings::Instance() { return World::Get().Part<RemoteSettings>(); }

void RemoteSettings::Fetch(const Fields& user, const Fields& application) {
  if (Application::Backend().empty()) {
    MainThread::Post([this] { Finish(Origin::Default); });
    return;
  }
  const json::object body{{"environment", environment}, {"user", ToJson(user)}, {"application", ToJson(application)}};
  WebClient::Get().Send(
      WebRequest::Post(Application::Backend() + "/remote-settings", json::serialize(body), "application/json"),
      Bind(this, &RemoteSettings::OnAnswer));
}

void RemoteSettings::OnAnswer(const WebTransfer& transfer) {
  if (transfer.Error().empty() && Take(transfer.Text())) {
    DeviceSettings::Instance().SetText(kCache, transfer.Text());
    return Finish(Origin::Remote);
  }
  log::Warning("the remote settings did not come: {}",
               transfer.Error().empty() ? "the answer holds none" : transfer.Error());
  Finish(Take(DeviceSettings::Instance().Text(kCache)) ? Origin::Cached : Origin::Default);
}

void RemoteSettings::Finish(Origin origin) { onFetched(origin); }

bool RemoteSettings::Take(std::string_view text) {
  boost::system::error_code error;
  const json::value answer = json::parse(text, error);
  const json::object* record = error ? nullptr : answer.if_object();
  const json::value* settings = record ? record->if_contains("settings") : nullptr;
  if (!settings || !settings->is_object()) return false;
  values.clear();
  for (const auto& [name, value] : settings->get_object()) {
    values.emplace_back(name, value.is_string() ? std::string(value.get_string()) : json::serialize(value));
  }
  return true;
}

}  // namespace engine
