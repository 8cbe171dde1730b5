#pragma once

#include "engine/base/Callback.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace ZM::Base {

/// A kind of notification, with up to four values. The latest subscriber is called first. If a subscriber throws, the
/// error is logged and the others are called all the same.
template <class... Payload>
class ZMBaseEventBase {
 public:
  using EventAction = engine::Callback<Payload...>;

  /// An event with at most one value lists each action only once, and subscribing it again moves it to the front. An
  /// event with more values calls an action as often as it was subscribed.
  void Subscribe(EventAction action) {
    if (!publishing) std::erase_if(subscriptions, [](const EventAction& one) { return !one; });
    if constexpr (sizeof...(Payload) <= 1) Unsubscribe(action);
    subscriptions.push_back(std::move(action));
  }
  template <class O, class F>
  void Subscribe(O* owner, F function) {
    Subscribe(EventAction(owner, std::move(function)));
  }

  /// Removes the first subscription of this action.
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
