#include "Backend.h"
#include "Html.h"
#include "Messages.h"
#include "Route.h"

#include <fmt/chrono.h>

#include <map>
#include <sstream>

/// Stands in for the outside analytics services, and shows the events that they received on a page.
namespace backend {
namespace {

namespace json = boost::json;

constexpr auto kRecord = "analytics", kOptedOut = "analytics opted out";

std::string Text(const json::value& value) {
  return value.is_string() ? std::string(value.get_string()) : json::serialize(value);
}

std::string Escaped(const json::value& value) { return backend::Escaped(Text(value)); }

std::string When(const json::value& record, const char* form) {
  const auto seconds = static_cast<std::time_t>(record.at("at").to_number<std::int64_t>() / 1000);
  return fmt::format(fmt::runtime(form), fmt::localtime(seconds));
}

void Page(Call& call, std::string_view title, std::string_view body, std::string_view style = {}) {
  call.response.set_content(fmt::format(R"(<!doctype html><html lang="{3}"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><link rel="stylesheet" href="/pages/page.css">
<style>{2}</style><title>{0}</title><header><h1>{0}</h1></header>{1})",
                                        title, body, style, LanguageOf(call)),
                            "text/html; charset=utf-8");
}

/// Deletes the service's events of a device or family. A family's id covers all of its sessions, also the time before
/// it signed in.
void Forget(Call& call, const json::value& distinctId, std::string_view service) {
  const std::string id = Text(distinctId);
  if (id.empty()) return;
  Store& store = call.backend.store;
  store.Put(kOptedOut, id, true, id);
  for (const auto& [key, record] : store.All(kRecord)) {
    if (Text(record.at("distinctId")) == id) store.Remove(kRecord, key);
  }
  for (const auto& [key, record] : store.OwnedBy(id, kRecord)) {
    if (Text(record.at("service")) == service) store.Remove(kRecord, key);
  }
}

/// Returns whether the record has everything that the page shows.
bool IsWhole(const json::value& value) {
  constexpr std::int64_t kLatest = 9'999'999'999'999;  // milliseconds
  const json::object* record = value.if_object();
  const auto has = [&](const char* name) { return record->contains(name); };
  const std::array names{"session", "number", "at", "service", "kind", "name", "distinctId", "properties"};
  if (!record || !std::ranges::all_of(names, has)) return false;
  const std::int64_t* at = record->at("at").if_int64();
  return at && *at >= 0 && *at <= kLatest && record->at("properties").is_object();
}

/// Returns the owner of a session's events. Some services only know the device, so all events of a session belong to
/// the family that signs in during it; before that, to the session itself.
std::string FamilyOf(Store& store, const std::string& session, const std::string& distinctId) {
  const std::string family = store.OwnerOf("session", session);
  if (family == distinctId || !store.Find("family", distinctId)) return family.empty() ? "session " + session : family;
  store.ChangeOwner("session " + session, distinctId);
  store.Put("session", session, true, distinctId);
  return distinctId;
}

/// The body has one record on each line. A repeated record replaces the earlier one, and a broken record is skipped.
const Route receive("POST", "/analytics/events", [](Call& call) {
  Store& store = call.backend.store;
  std::istringstream lines(call.request.body);
  for (std::string line; std::getline(lines, line);) {
    boost::system::error_code error;
    const json::value record = json::parse(line, error);
    if (!IsWhole(record) || store.Find(kOptedOut, Text(record.at("distinctId")))) continue;
    const std::string session = Text(record.at("session"));
    if (store.Find("forgotten family", Text(record.at("distinctId")))) {
      store.RemoveOwnedBy("session " + session);
      store.Put("forgotten session", session, true);
    }
    if (store.Find("forgotten session", session)) continue;
    const std::string owner = FamilyOf(store, session, Text(record.at("distinctId")));
    store.Put(kRecord, session + "/" + Text(record.at("number")), record, owner);
  }
  call.Answer({{"code", 0}});
});

/// Returns all records in the order of their arrival.
const Route list("GET", "/control/analytics", [](Call& call) {
  json::array records;
  for (auto& [key, record] : call.backend.store.All(kRecord)) records.push_back(std::move(record));
  call.Answer(records);
});

/// Lists the sessions, the newest first; with ?session=… the events of one session.
const Route read("GET", "/analytics", [](Call& call) {
  call.CheckKey();
  const std::string session = call.request.get_param_value("session");
  const auto records = call.backend.store.All(kRecord);
  std::string html;
  if (session.empty()) {
    std::map<std::string, int> counts;
    for (const auto& [key, record] : records) ++counts[Escaped(record.at("session"))];
    for (const auto& [key, record] : records) {
      const auto first = counts.extract(Escaped(record.at("session")));
      if (!first) continue;
      html.insert(0, fmt::format(R"(<p><a href="?key={}&session={}">{}</a>, {} records)", call.backend.postKey,
                                 first.key(), When(record, "{:%Y-%m-%d %H:%M:%S}"), first.mapped()));
    }
    return Page(call, "What was counted", html.empty() ? "<p>Nothing yet." : html);
  }
  // An event that was sent to several services is shown in one row.
  std::string before, services;
  for (const auto& [key, record] : records) {
    if (Text(record.at("session")) != session) continue;
    std::string row = "<td><b>" + Escaped(record.at(record.at("kind") == "event" ? "name" : "kind")) + "</b><td>";
    for (const auto& property : record.at("properties").as_object()) {
      row += fmt::format("<small>{}</small>&nbsp;{} ", Escaped(property.key()), Escaped(property.value()));
    }
    const std::string service = Escaped(record.at("service"));
    if (std::exchange(before, row) != row || services.find(service) != std::string::npos) {
      html += "<tr><td>" + When(record, "{:%H:%M:%S}") + row + "<td>";
      services.clear();
    }
    services += service;
    html += "<small>" + service + "</small> ";
  }
  Page(call, "A session",
       fmt::format(R"(<p><a href="?key={}">All sessions</a><table>{}</table>)", call.backend.postKey, html),
       "html { font-size: 17px } body { max-width: 70rem } td { padding: .2em .6em; vertical-align: top; border-top: "
       "1px solid #E4DAC3 }");
});

const Route channel("POST", "/ns/app/channel",
                    [](Call& call) { call.Answer({{"code", 0}, {"msg", ""}, {"data", {{"channel", "desk"}}}}); });

const Route optOut("POST", "/ns/gdpr-optout", [](Call& call) {
  const json::value body = call.Body();
  Forget(call, body.at("appsflyer").at("identityValue"), "AppsFlyer");
  Forget(call, body.at("mixpanel").at("distinctId"), "Mixpanel");
  Forget(call, body.at("sensorsdata").at("distinctId"), "SensorsData");
  call.Answer({{"code", 0}});
});

// The engine's analytics service has its own web page for opting out.

bool HasOptedOut(Call& call) {
  return call.backend.store.Find(kOptedOut, call.request.get_param_value("id")).has_value();
}

const Route privacy("GET", "/analytics/privacy", [](Call& call) {
  const std::string url = call.Address() + "/analytics/privacy/page?id=" + call.request.get_param_value("id");
  call.Answer({{"code", 0}, {"data", {{"url", url}, {"optedOut", HasOptedOut(call)}}}});
});

void PrivacyPage(Call& call) {
  if (call.request.method == "POST") Forget(call, json::string(call.request.get_param_value("id")), "EngineAnalytics");
  Page(
      call, InLanguageOf(call, "{{Usage statistics|使用统计}}"),
      InLanguageOf(
          call,
          HasOptedOut(call)
              ? "<p>{{This device is no longer counted, and what was counted is erased. You can close this page.|"
                "这台设备不再参与统计，已有的统计也已删除。您可以关闭这个页面。}}"
              : R"(<p>{{One last step: this service asks for your word on its own page.|最后一步：这项服务需要您在它自己的页面上确认。}}
<form method="post"><nav><button class="go">{{Stop counting|停止统计}}</button></nav></form>)"));
}
const Route page("GET", "/analytics/privacy/page", PrivacyPage), answer("POST", "/analytics/privacy/page", PrivacyPage);

}  // namespace
}  // namespace backend
