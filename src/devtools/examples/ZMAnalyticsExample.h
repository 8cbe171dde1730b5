#pragma once

#include "engine/scene/Component.h"

namespace Inkleaf {

/// For developers: sends test events to every service. `./run --scene AnalyticsExample`
class ZMAnalyticsExample : public engine::Component {
 public:
  void SendEvent() { Send({}); }
  void SendEventWithParameters() { Send("ink"); }
  void StartTimedEvent();
  void StopTimedEvent();

  void OnStarted() override;

 private:
  static void Send(const std::string& word);
};
ENGINE_DESCRIBE(ZMAnalyticsExample, (engine::Component),
                (SendEvent, SendEventWithParameters, StartTimedEvent, StopTimedEvent))

}  // namespace Inkleaf
