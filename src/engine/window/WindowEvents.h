#pragma once

#include "engine/base/Event.h"
#include "engine/window/WindowEvent.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Passes on window events, whether they come from a person, a script or a test. They are raised at the start of the
/// next frame, in order.
///
///     WindowEvents::Instance().onEvent.Add(this, &Touches::OnWindowEvent);
class WindowEvents : public Owner {
 public:
  WindowEvents();
  static WindowEvents& Instance();

  void Add(WindowEvent event) { waiting.push_back(std::move(event)); }
  Event<const WindowEvent&> onEvent;

  /// Raises all waiting events. Called in each frame, and by the main loop while the application is paused and has no
  /// frames.
  void HandOn();

  /// Seconds since the last touch or key press; infinite while another window is in front.
  double Unattended() const;
  /// True after some minutes without a touch or key press, and while another window is in front. The music then stops,
  /// and the frame rate drops.
  bool MayRest() const { return Unattended() > 5 * 60; }

  /// The frames in which a key was last pressed and released, and whether it is held. See Keys.
  struct Key {
    std::int64_t wentDown = -1, wentUp = -1;
    bool held = false;
  };
  Key KeyNamed(std::string_view name) const;

 private:
  void Take(const WindowEvent& event);

  std::vector<WindowEvent> waiting, spare;
  double lastEvent = 0;
  bool inFront = true;
  std::map<std::string, Key, std::less<>> keys;
};

}  // namespace engine
