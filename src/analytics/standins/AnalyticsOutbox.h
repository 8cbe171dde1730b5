#pragma once

#include "engine/scene/Component.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {
class WebTransfer;
}

namespace Inkleaf {

/// The events of all services, until a server has confirmed them. They are sent in batches and are meanwhile stored
/// on disk, also across restarts. A batch may arrive twice: the server identifies records by their number.
class AnalyticsOutbox : public engine::Component {
 public:
  /// Months of learning without a connection. Beyond it the oldest give way.
  static constexpr std::size_t kCapacity = 30'000;

  static AnalyticsOutbox& Instance();

  /// `members` are those of a JSON object, without its braces. In `address`, "{backend}" is filled in when it leaves,
  /// which is within so many seconds unless the server is away.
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
    /// The beginning of its JSON, which no other record has. As a line of the file it takes the record back.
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

  Records waiting, underWay;  // the latter are among the former
  std::string unsaved;        // what the file still lacks
  std::size_t lines = 0;      // that the file has with it
  bool isFileGood = true;     // else it must be written anew
  std::string session;
  std::int64_t counted = 0;
  bool hasEarlier = false, isSaved = true;
  double saveAt = 0, sendAt = 0, pause = 0;  // real time; the pause grows with each failure
};

}  // namespace Inkleaf
