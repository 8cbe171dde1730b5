#pragma once

#include "engine/base/Callback.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace ZM::Base {

/// A kind of notification, with up to four values that travel with it. Who subscribed last is called first,
/// and an error of one is logged and takes nothing from the others.
template <class... Payload>
class ZMBaseEventBase {
 public:
  using EventAction = engine::Callback<Payload...>;

  /// With at most one value an action stands in the list only once, and subscribing it again brings it to the
  /// front. With more it is called as often as it was subscribed.
  void Subscribe(EventAction action) {
    if (!publishing) std::erase_if(subscriptions, [](const EventAction& one) { return !one; });
    if constexpr (sizeof...(Payload) <= 1) Unsubscribe(action);
    subscriptions.push_back(std::move(action));
  }
  template <class O, class F>
  void Subscribe(O* owner, F function) {
    Subscribe(EventAction(owner, std::move(function)));
  }

  /// Takes away the first one that is equal.
  void Unsubscribe(const EventAction& action) {
    const auto found = std::find(subscriptions.begin(), subscriptions.end(), action);
    if (found != subscriptions.end()) subscriptions.erase(found);
  }
  template <class O, class F>
  void Unsubscribe(O* owner, F function) {
    Unsubscribe(EventAction(owner, std::move(function)));
  }

  void Publish(engine::Pass<Payload>... values) {
    const Publishing now(publishing);
    // Uses the live list: a handler may remove itself, and one that is added now is first called next time.
    for (std::size_t i = subscriptions.size(); i-- > 0 && i < subscriptions.size();) {
      const EventAction action = subscriptions[i];
      action(values...);
    }
  }

 private:
  struct Publishing {
    explicit Publishing(int& depth) : depth(depth) { ++depth; }
    ~Publishing() { --depth; }
    int& depth;
  };

  std::vector<EventAction> subscriptions;
  int publishing = 0;
};

}  // namespace ZM::Base
