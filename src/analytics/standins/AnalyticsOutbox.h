#pragma once

#include "engine/scene/Component.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {
class WebTransfer;
}

namespace Inkleaf {

/// What the services have counted, until a server has said that it has it. It goes out in batches, and waits on the
/// disk meanwhile, from one run to the next too. A batch may arrive twice: the server knows a record by its number.
class AnalyticsOutbox : public engine::Component {
 public:
  /// Months of learning without a connection. Beyond it the oldest give way.
  static constexpr std::size_t kCapacity = 30'000;

  static AnalyticsOutbox& Instance();

  /// `members` are those of a JSON object, without its braces. In `address`, "{backend}" is filled in when it leaves,
  /// which is within so many seconds unless the server is away.
  void Add(const std::string& service, const std::string& address, std::string_view members, double within);
  /// What it still holds of a service is never sent.
  void Forget(const std::string& service);

  void OnCreated() override;
  void OnFrame() override;
  void OnPause(bool paused) override;
  void OnQuit() override;

 private:
  struct Record {
    std::string service, address, json;
  };
  using Records = std::vector<std::shared_ptr<const Record>>;  // shared with the worker that saves them

  static Records Read();
  void TakeEarlier(Records earlier);
  void Changed();
  void Save();
  void Send();
  void HandleAnswer(engine::WebTransfer& answer);

  Records waiting, underWay;  // the latter are among the former
  std::string session;
  std::int64_t counted = 0;
  bool hasEarlier = false, isSaved = true;
  double saveAt = 0, sendAt = 0, pause = 0;  // real time; the pause grows with each failure
};

}  // namespace Inkleaf
