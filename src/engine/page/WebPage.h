#pragma once

#include "engine/page/PageWire.h"
#include "engine/scene/World.h"
#include "engine/ui/Image.h"
#include "engine/ui/Pointer.h"

#include <sys/types.h>

namespace engine {

struct WindowEvent;

/// Shows a page of our own backend on the Image of the same object, and passes it touches, the wheel, keys and text.
///
///     { "Image": { "fit": "Stretch" }, "WebPage": { "messageScheme": "garden" } }
///
/// WebKit is large and gets no more security updates, so it runs in a separate program, which starts and ends with this
/// component. Events are raised between frames. Headless runs and tests wait for that program and for scripts, but not
/// for a page to load.
class WebPage : public Component, public TakesPresses, public TakesDrags, public TakesWheel {
 public:
  struct ScriptResult {
    int number = 0;  // the number of the call
    bool ran = false;
    std::string data;  // a text result unchanged, other results as JSON; if it failed, the reason
  };
  /// A part of the world.
  struct Settings {
    bool available = true;  // false plays a device without web pages
    std::string inspector;  // "127.0.0.1:9222": the address at which a browser can inspect pages opened from now on
  };

  std::string messageScheme;  // opening an address with this scheme raises onMessage instead

  Event<const std::string&> onStarted;
  Event<int, const std::string&> onFinished;  // with the status, whatever it is, and the address
  Event<int, const std::string&> onFailed;    // with a code and the reason
  Event<const std::string&> onMessage;
  Event<const std::string&> onForeign;  // an address that isn't ours was not loaded
  Event<> onCrashed;                    // Reload shows the page again
  Event<> onCloseAsked;

  static bool IsAvailable();
  static bool IsOurs(std::string_view address);

  ~WebPage() override;

  void Load(const std::string& url);
  void Reload();
  /// Ends the page and WebKit now. Earlier calls are still carried out.
  void Close();
  void GoBack() { Send({"back"}); }
  void GoForward() { Send({"forward"}); }
  bool CanGoBack() const { return canGoBack; }
  bool CanGoForward() const { return canGoForward; }
  bool IsLoading() const { return loading; }
  /// Runs a script in the page. Always calls back, unless the component is destroyed first.
  void Evaluate(const std::string& script, Callback<const ScriptResult&> answer = {});

  /// WebKit's default user agent; empty until WebKit has started.
  const std::string& OwnUserAgent() const { return ownUserAgent; }
  void SetUserAgent(std::string value);
  void ClearCookies() { Send({"cookies"}); }
  void CleanCache() { Send({"cache"}); }

  // For tests: the end of the page's own process, or of all of WebKit.
  void Crash() { Send({"crash"}); }
  void KillHost() const;

  void OnCreated() override;
  void OnLateFrame() override { Fit(); }
  void OnPause(bool paused) override;
  void OnDestroyed() override { Close(); }

  void OnPressed(const Pointer& pointer) override;
  float DragThreshold() const override { return 0; }  // the page itself tells taps from drags
  void OnDragged(const Pointer& pointer) override { SendTouch("move", pointer); }
  void OnReleased(const Pointer& pointer) override { SendTouch("up", pointer); }
  void OnWheel(const Pointer& pointer, glm::vec2 lines) override;

 private:
  struct Call {
    Callback<const ScriptResult&> answer;
    World::Pending pending{"a script in a web page"};
  };

  void StartHost();
  void Send(const PageWire::Message& message);
  void Listen();
  void Hear(const PageWire::Message& message);
  void ShowPicture(glm::ivec2 size);
  void Answer(const ScriptResult& result);
  void LosePage();
  void Fit();
  glm::ivec2 PixelOf(const Pointer& pointer) const;
  void SendTouch(const char* what, const Pointer& pointer);
  void HearKeys(const WindowEvent& event);
  void SetTyping(bool on);

  std::unique_ptr<PageWire> wire;  // while the host runs
  pid_t host = 0;
  std::shared_ptr<const std::uint8_t> pixels;
  std::optional<World::Pending> starting;
  std::optional<double> unheard;  // when Load was called, until WebKit confirms that it loads the page
  std::shared_ptr<Texture> texture;
  glm::ivec3 fitted{0};  // the width, height and zoom last sent to the host program
  std::string address, ownUserAgent, userAgent;
  std::map<int, Call> calls;
  int lastCall = 0;
  bool loading = false, loaded = false, canGoBack = false, canGoForward = false, typing = false;
};
ENGINE_DESCRIBE(WebPage, (Component), (messageScheme, Reload, GoBack, GoForward))

}  // namespace engine
