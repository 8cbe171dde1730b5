#pragma once

#include "engine/base/Event.h"
#include "engine/window/WindowEvent.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// What happens to the window, whoever makes it happen: a person, a script or a test. It is handed on at
/// the start of the next frame, in order.
///
///     WindowEvents::Instance().onEvent.Add(this, &Touches::OnWindowEvent);
class WindowEvents : public Owner {
 public:
  WindowEvents();
  static WindowEvents& Instance();

  void Add(WindowEvent event) { waiting.push_back(std::move(event)); }
  Event<const WindowEvent&> onEvent;

  /// What has come so far. Each frame does it, and the main loop while a paused application gets none.
  void HandOn();

  /// Seconds since somebody last touched or typed anything; without end while another window is in front.
  double Unattended() const;
  /// For some minutes now: what only keeps somebody company may rest.
  bool MayRest() const { return Unattended() > 5 * 60; }

  /// In which frames a key last moved, and whether it is down. See Keys.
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
