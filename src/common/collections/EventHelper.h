#pragma once

#include "engine/base/Ref.h"

#include <algorithm>
#include <vector>

namespace Inkleaf {

template <class T>
struct IEventListener {
  virtual ~IEventListener() = default;
  virtual void OnEvent(T event) = 0;
};

/// The listeners for one kind of event. Unlike with engine::Event, a listener that is added while an event is being
/// raised still receives it. If a listener throws, the error is logged and the others are called all the same.
template <class T>
class EventHelper {
 public:
  void AddListener(IEventListener<T>& listener) {
    if (Find(listener) == listenerList.end()) listenerList.push_back(&listener);
  }
  void RemoveListener(IEventListener<T>& listener) {
    const auto found = Find(listener);
    if (found != listenerList.end()) listenerList.erase(found);
  }
  void TriggerEvent(const T& event) {
    for (std::size_t i = 0; i < listenerList.size(); ++i) {
      const engine::Ref<IEventListener<T>> listener = listenerList[i];
      try {
        if (listener) listener->OnEvent(event);
      } catch (...) {
        engine::ReportError(listener.AsOwner());
      }
    }
  }

 private:
  auto Find(IEventListener<T>& listener) {
    return std::find_if(listenerList.begin(), listenerList.end(), [&](const auto& one) { return one == &listener; });
  }
  std::vector<engine::Ref<IEventListener<T>>> listenerList;
};

}  // namespace Inkleaf
