#include "analytics/standins/AnalyticsSdk.h"

#include "analytics/ZMAnalyticsRuntimeUtils.h"
#include "analytics/standins/AnalyticsOutbox.h"
#include "engine/files/Preferences.h"
#include "engine/scene/Time.h"

#include <fmt/format.h>

#include <random>

using engine::Preferences;

namespace Inkleaf {

void AnalyticsSdk::Start(std::string to) {
  address = std::move(to);
  AnalyticsOutbox::Instance();  // creates the outbox, which sends the events of the last run
}

void AnalyticsSdk::Stop() {
  address.clear();
  AnalyticsOutbox::Instance().Forget(service);
}

void AnalyticsSdk::OptOutTracking() {
  Preferences::SetInteger(service + ".IsTracking", 0);
  Stop();
}

bool AnalyticsSdk::HasOptedOut() const { return Preferences::Integer(service + ".IsTracking", 1) == 0; }

void AnalyticsSdk::Track(const std::string& name, std::string_view properties) {
  std::string more;
  if (const auto timer = timers.extract(name)) {
    more = fmt::format(R"(,"duration":{:.3f})", engine::Time::Real() - timer.mapped());
  }
  std::string common;
  for (const auto& [group, object] : superProperties) common += (common.empty() ? "" : ",") + object;
  if (!common.empty()) more += R"(,"common":[)" + common + "]";
  Add("event", name, properties, more);
}

void AnalyticsSdk::StartTimer(const std::string& name) { timers[name] = engine::Time::Real(); }

void AnalyticsSdk::Tell(std::string_view kind, std::string_view properties) { Add(kind, {}, properties); }

void AnalyticsSdk::Add(std::string_view kind, const std::string& name, std::string_view properties,
                       std::string_view more) {
  if (address.empty()) return;
  const std::string json = ZMAnalyticsRuntimeUtils::DictionaryToJSONString(
      {{"kind", std::string(kind)},
       {"name", name},
       {"distinctId", DistinctId()},
       {"debug", debugging},
       {"properties", ZMAnalyticsJsonStringObject{std::string(properties.empty() ? "{}" : properties)}}});
  AnalyticsOutbox::Instance().Add(service, address, json.substr(1, json.size() - 2).append(more), flushInterval);
}

std::string AnalyticsSdk::AnonymousId() const {
  const std::string key = service + ".AnonymousId";
  if (!Preferences::Has(key)) Preferences::SetText(key, NewId());
  return Preferences::Text(key);
}

std::string AnalyticsSdk::NewId() {
  std::random_device chance;  // not the game's random generator, because tests seed that
  return fmt::format("{:08x}{:08x}{:08x}", chance(), chance(), chance());
}

}  // namespace Inkleaf
