#pragma once

#include "engine/base/Callback.h"

#include <algorithm>
#include <memory>
#include <vector>

namespace engine {

/// Calls its handlers in the order in which they were added. A handler that is added while the event is raised is
/// first called the next time. Handlers of destroyed owners are removed.
///
///     door.onOpened.Add(this, &Snail::Hide);
///     door.onOpened.Remove(this, &Snail::Hide);
template <class... Args>
class Event {
 public:
  using Handler = Callback<Args...>;

  void Add(Handler handler) {
    if (!handler) return;
    List& list = Writable();
    if (list.size() >= nextSweep) {
      std::erase_if(list, [](const Handler& h) { return !h; });
      nextSweep = std::max<std::size_t>(16, list.size() * 2);
    }
    list.push_back(std::move(handler));
  }
  template <class O, class F>
  void Add(O* owner, F function) {
    Add(Handler(owner, std::move(function)));
  }

  /// Removes the last added of several equal handlers.
  void Remove(const Handler& handler) {
    if (!handlers) return;
    const auto found = std::find(handlers->rbegin(), handlers->rend(), handler);
    if (found == handlers->rend()) return;
    const auto index = std::distance(handlers->begin(), found.base()) - 1;
    List& list = Writable();
    list.erase(list.begin() + index);
  }
  template <class O, class F>
  void Remove(O* owner, F function) {
    Remove(Handler(owner, std::move(function)));
  }
  void RemoveAllOf(const Owner* owner) {
    if (handlers) std::erase_if(Writable(), [owner](const Handler& h) { return h.OwnedBy(owner); });
  }
  void Clear() { handlers.reset(); }

  bool HasHandlers() const { return Count() > 0; }
  std::size_t Count() const {
    return handlers ? static_cast<std::size_t>(
                          std::count_if(handlers->begin(), handlers->end(), [](const Handler& h) { return bool(h); }))
                    : 0;
  }

  void Raise(Pass<Args>... args) const {
    if (!handlers) return;
    const std::shared_ptr<const List> snapshot = handlers;
    for (const Handler& handler : *snapshot) {
      if (!handler.Callable()) continue;
      try {
        handler.invoke(handler, args...);
      } catch (...) {
        ReportError(handler.life.Alive());
      }
    }
  }
  void operator()(Pass<Args>... args) const { Raise(args...); }

 private:
  using List = std::vector<Handler>;

  List& Writable() {
    if (!handlers) {
      handlers = std::make_shared<List>();
    } else if (handlers.use_count() > 1) {
      handlers = std::make_shared<List>(*handlers);
    }
    return *handlers;
  }

  std::shared_ptr<List> handlers;
  std::size_t nextSweep = 16;
};

}  // namespace engine
