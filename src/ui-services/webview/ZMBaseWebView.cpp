/*
 * Implements the static interface of the web view on top of a single ZMBaseWebViewOverlay. The
 * overlay, the last id and the events are in Shared, which belongs to the world. Opening creates
 * the overlay and stores it there, the other methods forward to it if it is set, and OnFinished
 * clears it when the overlay reports its end. The overlay raises most of the events itself,
 * through the accessors at the end.
 */
#include "ui-services/webview/ZMBaseWebView.h"

#include "common/log/ZMLogger.h"
#include "common/text/URLEncodedData.h"
#include "engine/assets/Resources.h"
#include "engine/assets/Template.h"
#include "engine/native/Desktop.h"
#include "ui-services/webview/ZMBaseWebViewOverlay.h"

namespace ZM::Base::WebView {

using Deploy::Runtime::UnescapeUrl;
using engine::Event;

namespace {

struct Shared {
  engine::Ref<ZMBaseWebViewOverlay> overlay;
  int lastId = 0;
  Event<int> opened, closed;
  Event<const std::string&> pageStarted, pageLoaded, openedInBrowser;
  Event<int, const std::string&> errorReceived;
  Event<const std::string&, const std::string&, const MessageArguments&> messageReceived;
};
Shared& The() { return engine::World::Get().Part<Shared>(); }

void OnFinished() {
  // Cleared before the closed event, because OpenCustomizedWebView refuses to open a web view
  // while this is set, even for a listener of that event.
  The().overlay = nullptr;
  engine::Resources::UnloadUnused();
  The().closed(int(The().lastId));  // passes a copy, because a listener may open another web view
}

}  // namespace

MessageArguments MessageArguments::Of(std::string_view url) {
  MessageArguments arguments;
  url = url.substr(0, url.find('#'));
  for (std::size_t at = url.find('?'); at != url.npos;) {
    const std::size_t end = url.find('&', at + 1);
    const std::string_view part = url.substr(0, end).substr(at + 1);
    const std::size_t equals = part.find('=');
    if (!part.empty()) {
      arguments.emplace_back(UnescapeUrl(part.substr(0, equals)),
                             equals == part.npos ? "" : UnescapeUrl(part.substr(equals + 1)));
    }
    at = end;
  }
  return arguments;
}

int ZMBaseWebView::OpenCustomizedWebView(const std::string& url, const ZMBaseWebViewConfig& config) {
  // This comes before the check for an open web view, so an address for the browser is opened
  // there even while a web view is in use. An empty address is let through and gives a web view
  // that loads nothing yet.
  if (!ZMBaseWebViewSupportChecker::IsWebViewSupported() || !(url.empty() || engine::WebPage::IsOurs(url))) {
    if (engine::Desktop::OpenAddress(url)) OnURLOpenedInBrowser()(url);
    return -1;
  }
  Shared& shared = The();
  // The overlay stays set until OnFinished, so a web view that is still rotating the screen back
  // also counts as in use.
  if (shared.overlay) {
    ZMLogger::LogError("ZMBaseWebView",
                       "WebView is already in use. Close the current webview instance before starting a new one.");
    return -1;
  }
  engine::SceneObject& object = engine::Make("ZMBaseWebViewOverlay");
  engine::World::Get().scenes.Keep(object);
  shared.overlay = &object.Need<ZMBaseWebViewOverlay>();
  // Connected before loading starts, so that the overlay's end can't be missed.
  shared.overlay->OnWebViewFinished.Add(OnFinished);
  const int id = ++shared.lastId;
  shared.overlay->LoadWebView(url, config);
  // Raised when the overlay exists. Its page may still be waiting for the rotation or the user
  // agent.
  shared.opened(id);
  return id;
}

void ZMBaseWebView::OpenPageInCurrentWebView(const std::string& url) {
  // With a web view open, an address that isn't ours falls through to OpenWebView, which passes it
  // to the browser and leaves the open page alone.
  if (The().overlay && engine::WebPage::IsOurs(url)) return The().overlay->LoadPage(url);
  OpenWebView(url);
}

void ZMBaseWebView::ReloadCurrentPage() {
  if (The().overlay) The().overlay->Reload();
}

void ZMBaseWebView::EvaluateJavaScript(const std::string& javascript, ScriptAnswer callback) {
  ZMBaseWebViewOverlay* overlay = The().overlay.Get();
  if (!overlay) return;
  overlay->page->Evaluate(javascript, Bind(overlay, [callback](const engine::WebPage::ScriptResult& result) {
                            // The payload consists of texts: a result with number 7 whose script
                            // failed gives "7", its data and "-1".
                            callback({std::to_string(result.number), result.data, result.ran ? "0" : "-1"});
                          }));
}

void ZMBaseWebView::ShowToolbar() {
  if (The().overlay) The().overlay->ShowToolbar();
}

void ZMBaseWebView::CloseWebView(bool revertToOriginalOrientation) {
  if (The().overlay) The().overlay->CloseAndDestroyWebView(revertToOriginalOrientation);
}

void ZMBaseWebView::ToggleAndroidLoadingIndicator(bool on) {
  if (The().overlay) ZMBaseWebViewHelperAndroid::Instance().ToggleCustomAndroidLoading(on);
}

// As there is only one web view, the last id is the current one while an overlay exists. After the
// third web view has closed, this returns -1, not 3.
int ZMBaseWebView::CurrentWebViewID() { return The().overlay ? The().lastId : -1; }
std::string ZMBaseWebView::CurrentWebPageUrl() { return The().overlay ? The().overlay->CurrentWebPageUrl() : ""; }

Event<int>& ZMBaseWebView::OnWebViewOpened() { return The().opened; }
Event<int>& ZMBaseWebView::OnWebViewClosed() { return The().closed; }
Event<const std::string&>& ZMBaseWebView::OnWebViewPageStarted() { return The().pageStarted; }
Event<const std::string&>& ZMBaseWebView::OnWebViewPageLoaded() { return The().pageLoaded; }
Event<const std::string&>& ZMBaseWebView::OnURLOpenedInBrowser() { return The().openedInBrowser; }
Event<int, const std::string&>& ZMBaseWebView::OnWebViewErrorReceived() { return The().errorReceived; }
Event<const std::string&, const std::string&, const MessageArguments&>& ZMBaseWebView::OnWebViewMessageReceived() {
  return The().messageReceived;
}

bool ZMBaseWebViewSupportChecker::IsWebViewSupported() { return engine::WebPage::IsAvailable(); }
bool ZMBaseWebViewSupportChecker::ShouldIgnoreRotationOnDevice() {
  return !ZMBaseOrientationController::IsRuntimeOrientationChangeSupported();
}

void ZMBaseWebViewCommands::EnablePagoraDebugging() {
  const std::string address = "127.0.0.1:9222";
  // Stored in the world's settings for pages, not in the open page, so the order in the message
  // below matters.
  engine::World::Get().Part<engine::WebPage::Settings>().inspector = address;
  ZMLogger::Log("ZMBaseWebView", "Open a web view, and then http://" + address + " in a browser to inspect its page.");
}

}  // namespace ZM::Base::WebView
