#pragma once

#include "engine/base/Event.h"
#include "framework/testmode/ZMConsole.h"
#include "ui-services/webview/ZMBaseWebViewConfig.h"

#include <string>
#include <utility>
#include <vector>

namespace ZM::Base::WebView {

struct ZMBaseWebViewJavaScriptPayload {
  std::string identifier;
  std::string data;        // the script's result: texts unchanged, anything else as JSON
  std::string resultCode;  // "0" if the script ran without an error
};

/// The names and values of a message, in their original order.
struct MessageArguments : std::vector<std::pair<std::string, std::string>> {
  using vector::vector;
  /// Returns the parameters of an address's query.
  static MessageArguments Of(std::string_view url);
  /// Returns null if the page hasn't sent this argument.
  const std::string* Find(std::string_view name) const {
    for (const auto& [key, value] : *this) {
      if (key == name) return &value;
    }
    return nullptr;
  }
};

/// The web view, which covers everything; there is only one. It shows pages of our own servers. Any other address
/// opens in the user's browser, which raises OnURLOpenedInBrowser, and the method returns -1.
struct ZMBaseWebView {
  using ScriptAnswer = engine::Callback<const ZMBaseWebViewJavaScriptPayload&>;

  /// These return the web view's id, or -1 if none was opened.
  static int OpenWebView(const std::string& url) { return OpenCustomizedWebView(url, {}); }
  static int OpenCustomizedWebView(const std::string& url, const ZMBaseWebViewConfig& config);
  /// Opens a web view if none is open.
  static void OpenPageInCurrentWebView(const std::string& url);

  // These do nothing if no web view is open.
  static void ReloadCurrentPage();
  static void AddJavaScript(const std::string& javascript, ScriptAnswer callback = {}) {
    EvaluateJavaScript(javascript, std::move(callback));
  }
  static void EvaluateJavaScript(const std::string& javascript, ScriptAnswer callback = {});
  static void ShowToolbar();
  static void CloseWebView(bool revertToOriginalOrientation = true);
  static void ToggleAndroidLoadingIndicator(bool on);

  static int CurrentWebViewID();
  static std::string CurrentWebPageUrl();

  static engine::Event<int>& OnWebViewOpened();
  static engine::Event<int>& OnWebViewClosed();
  static engine::Event<const std::string&>& OnWebViewPageStarted();
  static engine::Event<const std::string&>& OnWebViewPageLoaded();
  static engine::Event<const std::string&>& OnURLOpenedInBrowser();
  static engine::Event<int, const std::string&>& OnWebViewErrorReceived();
  /// Raised when a page opens "pagora://PATH?ARGUMENTS". Passes the whole address, the path and the arguments.
  static engine::Event<const std::string&, const std::string&, const MessageArguments&>& OnWebViewMessageReceived();
};

struct ZMBaseWebViewSupportChecker {
  static bool IsWebViewSupported();
  /// Returns whether the screen can't be rotated for a page.
  static bool ShouldIgnoreRotationOnDevice();
};

/// The web view's commands in the developer console.
class ZMBaseWebViewCommands : public IZMConsoleCommands {
 public:
  /// Lets a browser inspect the pages of all web views that are opened later.
  static void EnablePagoraDebugging();

  std::vector<Command> Commands() const override {
    return {{"EnablePagoraDebugging", "Enable web view debugging", EnablePagoraDebugging}};
  }
};
ENGINE_DESCRIBE(ZMBaseWebViewCommands, (IZMConsoleCommands), ())

}  // namespace ZM::Base::WebView
