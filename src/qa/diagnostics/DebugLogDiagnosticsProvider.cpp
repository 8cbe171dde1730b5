/*
 * Gathers the log and some facts about the application and account into one text attachment.
 * StartDiagnose creates a ZMDiagnosticsLogCacher, which listens to the log until Dispose deletes
 * it; ProvideDiagnostics joins the header, the reduced account record and the cached lines.
 */
#include "qa/diagnostics/DebugLogDiagnosticsProvider.h"

#include "engine/base/Utf8.h"
#include "engine/run/Application.h"
#include "engine/run/WallClock.h"
#include "framework/proxies/ZMBaseAccountProxyManager.h"

#include <boost/json.hpp>
#include <fmt/chrono.h>

#include <algorithm>

namespace Inkleaf {

namespace json = boost::json;
using engine::Severity;

namespace {

const char* NameOf(Severity type) {
  switch (type) {
    case Severity::Error: return "Error";
    case Severity::Assert: return "Assert";
    case Severity::Warning: return "Warning";
    case Severity::Exception: return "Exception";
    case Severity::Message: break;
  }
  return "Log";
}

/// The texts of the account's record that are kept. Everything else is emptied, so that fields that are added later
/// don't reveal a name or token.
constexpr std::string_view kHarmless[] = {"id", "platformName", "gender", "region", "countryCode", "type"};

// Walks the record in place. Elements of an array are judged by the array's name: texts in a
// "region" list stay, those in a "names" list are emptied.
void Empty(json::value& value, std::string_view name) {
  if (json::object* record = value.if_object()) {
    for (auto& [key, inner] : *record) Empty(inner, key);
  } else if (json::array* list = value.if_array()) {
    for (json::value& inner : *list) Empty(inner, name);
  } else if (value.is_string() && std::ranges::find(kHarmless, name) == std::end(kHarmless)) {
    value = "";
  } else if (value.is_number() && name == "id") {
    value = 0;  // a child's id; the family's id is a text
  }
}

}  // namespace

// listener is the last member, so entries and repeats are ready before the first line can arrive.
ZMDiagnosticsLogCacher::ZMDiagnosticsLogCacher(std::size_t most)
    : capacity(most), listener(engine::log::AddListener([this](const engine::LogEntry& line) { Take(line); })) {}

ZMDiagnosticsLogCacher::~ZMDiagnosticsLogCacher() { engine::log::RemoveListener(listener); }

void ZMDiagnosticsLogCacher::Take(const engine::LogEntry& line) {
  constexpr int kMostRepeats = 5;
  std::string entry = fmt::format("{} : {}\n{}", NameOf(line.severity), line.text, line.trace);
  // Compares kind, text and trace together. Of ten equal lines the first has repeats 0 and the
  // next five 1 to 5, so six are stored; a different line starts again at 0.
  repeats = !entries.empty() && entry == entries.back() ? repeats + 1 : 0;
  if (repeats > kMostRepeats) return;
  entries.push_back(std::move(entry));
  if (entries.size() > capacity) entries.pop_front();
}

std::optional<ZMDiagnosticsAttachment> DebugLogDiagnosticsProvider::ProvideDiagnostics() {
  const auto profile = ZM::Base::Account::ZMBaseAccountProxyManager::Instance().TryGetUserData();
  std::string text = Header() + "\n" + (profile ? WithoutPersons(*profile) : "") + "\n";
  // Before StartDiagnose and after Dispose there is no cacher, and the text ends after the
  // account. Reading leaves the entries in place, so a repeated call still has them.
  if (logCacher) {
    for (const std::string& entry : logCacher->Entries()) text += entry + "\n";
  }
  return ZMDiagnosticsAttachment{"logs.txt", engine::utf8::Mended(text), "text/plain"};
}

std::string DebugLogDiagnosticsProvider::Header() {
  using engine::Application;
  return fmt::format("Application: {} \nDate: {:%Y %B %d %H:%M} \nIdentifier: {} \nVersion: {} \n",
                     Application::ProductName(), engine::WallClock::Local(), Application::BundleIdentifier(),
                     Application::Version());
}

std::string DebugLogDiagnosticsProvider::WithoutPersons(const std::string& profile) {
  boost::system::error_code error;
  json::value record = json::parse(profile, error);
  // A profile that can't be parsed is left out entirely, so its raw text doesn't reach the report.
  if (error) return {};
  Empty(record, {});
  return json::serialize(record);
}

}  // namespace Inkleaf
