#pragma once

#include "engine/base/Event.h"

#include <string>
#include <utility>
#include <vector>

namespace engine {

class WebTransfer;

/// Settings that the application's publisher changes on a server, such as switches for new features. Without a
/// connection the last ones stay valid for a day.
class RemoteSettings : public Owner {
 public:
  /// Names with their values as text, in order.
  using Fields = std::vector<std::pair<std::string, std::string>>;
  enum class Origin { Default, Cached, Remote };

  static RemoteSettings& Instance();

  /// Selects the server's environment; empty for production.
  void SetEnvironment(std::string id) { environment = std::move(id); }
  /// Requests the settings. The server may choose them by the given facts about the user and the application. The
  /// result arrives in a later frame through onFetched.
  void Fetch(const Fields& user, const Fields& application);

  Event<Origin> onFetched;
  const Fields& Values() const { return values; }

 private:
  void OnAnswer(const WebTransfer& transfer);
  void Finish(Origin origin);
  /// False where the text holds no settings.
  bool Take(std::string_view json);

  std::string environment;
  Fields values;
};

}  // namespace engine
