#pragma once

#include "engine/base/Event.h"

#include <string>
#include <utility>
#include <vector>

namespace engine {

class WebTransfer;

/// Settings that the maker changes from afar, such as switches for new features. The last ones that came
/// are kept for a day without a connection.
class RemoteSettings : public Owner {
 public:
  /// Names with their values as text, in order.
  using Fields = std::vector<std::pair<std::string, std::string>>;
  enum class Origin { Default, Cached, Remote };

  static RemoteSettings& Instance();

  /// Which of the maker's environments answers; production has none.
  void SetEnvironment(std::string id) { environment = std::move(id); }
  /// Says who asks, so that the maker can choose. The answer comes in a later frame through onFetched.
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
