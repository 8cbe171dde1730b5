#pragma once

#include "engine/scene/Component.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {
class WebTransfer;
}

namespace Inkleaf {

/// Keeps the events of all services until a server has confirmed them. They are sent in batches and are meanwhile
/// stored on disk, also across restarts. A batch may arrive twice: the server identifies records by their number.
class AnalyticsOutbox : public engine::Component {
 public:
  /// Enough for months of learning without a connection. After that, the oldest events are dropped.
  static constexpr std::size_t kCapacity = 30'000;

  static AnalyticsOutbox& Instance();

  /// Adds an event. `members` is a JSON object without its braces. "{backend}" in `address` is replaced when the event
  /// is sent. It is sent within this number of seconds, unless the server is unreachable.
  void Add(const std::string& service, const std::string& address, std::string_view members, double within);
  /// Deletes the unsent events of a service.
  void Forget(const std::string& service);

  void OnCreated() override;
  void OnFrame() override;
  void OnPause(bool paused) override;
  void OnQuit() override;

 private:
  struct Record {
    std::string service, address, json;

    std::string Line() const { return '\n' + service + '\t' + address + '\t' + json; }
    /// The beginning of the JSON, which is unique. A line of the file with only this text marks the record as sent.
    std::string_view Name() const { return std::string_view(json).substr(0, json.find(R"("at":)")); }
  };
  using Records = std::vector<std::shared_ptr<const Record>>;  // shared with the worker that saves them

  static Records Read();
  void TakeEarlier(Records earlier);
  void AddLine(std::string_view line);
  void Changed();
  void Save();
  engine::Routine Write();
  void Send();
  void HandleAnswer(engine::WebTransfer& answer);

  Records waiting, underWay;  // all unconfirmed records, and those among them that are being sent
  std::string unsaved;        // lines that must still be appended to the file
  std::size_t lines = 0;      // how many lines the file has, including the unsaved ones
  bool isFileGood = true;     // if false, the whole file must be rewritten
  std::string session;
  std::int64_t counted = 0;
  bool hasEarlier = false, isSaved = true;
  double saveAt = 0, sendAt = 0, pause = 0;  // real time; the pause grows with each failure
};

}  // namespace Inkleaf
