#include "analytics/standins/AnalyticsOutbox.h"

#include "analytics/AnalyticsRequests.h"
#include "analytics/standins/AnalyticsSdk.h"
#include "common/text/TextTools.h"
#include "engine/files/FileWriter.h"
#include "engine/files/Files.h"
#include "engine/routine/Background.h"
#include "engine/run/WallClock.h"
#include "engine/scene/World.h"
#include "framework/data/ZMBaseServers.h"

#include <boost/json/parse.hpp>
#include <fmt/format.h>

#include <algorithm>
#include <set>

using namespace engine;

namespace Inkleaf {
namespace {

constexpr std::size_t kBatch = 300;
constexpr double kSaveWithin = 1, kFirstPause = 15, kLongestPause = 240;

std::filesystem::path File() { return Files::DataFolder() / "analytics-outbox.txt"; }

bool IsJson(std::string_view text) {
  boost::system::error_code error;
  boost::json::parse({text.data(), text.size()}, error);
  return !error;
}

}  // namespace

AnalyticsOutbox& AnalyticsOutbox::Instance() { return World::Get().Persistent<AnalyticsOutbox>("AnalyticsOutbox"); }

void AnalyticsOutbox::OnCreated() {
  session = AnalyticsSdk::NewId();
  RunInBackground(&Read, Callback<Records>(this, &AnalyticsOutbox::TakeEarlier));
}

AnalyticsOutbox::Records AnalyticsOutbox::Read() {
  Records records;
  std::set<std::string, std::less<>> sent;
  for (const std::string& line : Split(Files::ReadText(File()).value_or(""), {"\n"})) {
    const auto parts = Split(line, {"\t"});
    if (parts.size() == 1) sent.insert(line);
    // if the application was killed, the last line may be incomplete
    if (parts.size() != 3 || !IsJson(parts[2])) continue;
    records.push_back(std::make_shared<Record>(Record{parts[0], parts[1], parts[2]}));
  }
  std::erase_if(records, [&](const auto& record) { return sent.contains(record->Name()); });
  if (records.size() > kCapacity) records.erase(records.begin(), records.end() - kCapacity);
  return records;
}

void AnalyticsOutbox::TakeEarlier(Records earlier) {
  if (std::exchange(hasEarlier, true) || earlier.empty()) return;
  waiting.insert(waiting.begin(), earlier.begin(), earlier.end());
  lines += earlier.size();
  sendAt = 0;
}

void AnalyticsOutbox::Add(const std::string& service, const std::string& address, std::string_view members,
                          double within) {
  const auto now = std::chrono::duration_cast<std::chrono::milliseconds>(WallClock::Now().time_since_epoch());
  std::string json = fmt::format(R"({{"session":"{}","number":{},"at":{},"service":"{}",{}}})", session, ++counted,
                                 now.count(), service, members);
  // line breaks and tabs separate the file's records, and are only white space in JSON
  std::ranges::replace_if(json, [](char c) { return c == '\n' || c == '\t'; }, ' ');
  if (waiting.empty()) {
    sendAt = Time::Real() + within;
  } else if (pause == 0) {
    sendAt = std::min(sendAt, Time::Real() + within);
  }
  if (waiting.size() >= kCapacity) waiting.erase(waiting.begin());
  waiting.push_back(std::make_shared<Record>(Record{service, address, std::move(json)}));
  AddLine(waiting.back()->Line());
  Changed();
}

void AnalyticsOutbox::Forget(const std::string& service) {
  if (!hasEarlier) TakeEarlier(Read());
  if (std::erase_if(waiting, [&](const auto& record) { return record->service == service; }) > 0) isFileGood = false;
  Save();
}

void AnalyticsOutbox::AddLine(std::string_view line) {
  unsaved += line;
  ++lines;
}

void AnalyticsOutbox::Changed() {
  if (World::Get().IsPaused()) return Save();  // the application may be ended before the next frame
  if (std::exchange(isSaved, false)) saveAt = Time::Real() + kSaveWithin;
}

void AnalyticsOutbox::OnFrame() {
  if (!hasEarlier) return;
  if (!isSaved && Time::Real() >= saveAt) Save();
  if (!waiting.empty() && underWay.empty() && Time::Real() >= sendAt) Send();
}

void AnalyticsOutbox::OnPause(bool paused) {
  if (paused && !isSaved) Save();
}

void AnalyticsOutbox::OnQuit() {
  if (!isSaved) Save();
  FileWriter::Finish();
}

void AnalyticsOutbox::Save() {
  if (!hasEarlier) TakeEarlier(Read());
  isSaved = true;
  Start(Write());
}

/// Appends the new lines. The file can have several megabytes, so it is only rewritten when half of its lines are
/// outdated.
Routine AnalyticsOutbox::Write() {
  std::string added = std::exchange(unsaved, {});
  const bool isMostlyNeeded = lines <= 2 * waiting.size();
  bool isWritten = true;
  if (std::exchange(isFileGood, true) && isMostlyNeeded) {
    if (!added.empty()) isWritten = co_await FileWriter::Append(File(), std::move(added));
  } else {
    lines = waiting.size();
    isWritten = co_await FileWriter::Write(File(), [records = waiting] {
      std::string text;
      for (const auto& record : records) text += record->Line();
      return text;
    });
  }
  if (!isWritten) isFileGood = false;
}

void AnalyticsOutbox::Send() {
  const std::string& address = waiting.front()->address;
  std::string lines;
  for (const auto& record : waiting) {
    if (record->address != address) continue;
    lines += record->json + '\n';
    underWay.push_back(record);
    if (underWay.size() == kBatch) break;
  }
  AnalyticsRequests::Send(
      WebRequest::Post(ZM::Base::ZMBaseServers::Get().Address(address), std::move(lines), "application/x-ndjson"),
      Bind(this, &AnalyticsOutbox::HandleAnswer));
}

void AnalyticsOutbox::HandleAnswer(WebTransfer& answer) {
  Records sent = std::exchange(underWay, {});
  // A hotel's network may answer every request with its login page, so the answer must be valid.
  if (AnalyticsRequests::Read(answer).code != 0) {
    pause = std::clamp(pause * 2, kFirstPause, kLongestPause);
    sendAt = Time::Real() + pause;
    return;
  }
  pause = 0;
  std::ranges::sort(sent);
  std::erase_if(waiting, [&](const auto& record) { return std::ranges::binary_search(sent, record); });
  for (const auto& record : sent) AddLine(fmt::format("\n{}", record->Name()));
  Changed();
}

}  // namespace Inkleaf
