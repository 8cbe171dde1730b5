#include "ui-services/webview/ZMBaseWebView.h"

#include "engine/native/Desktop.h"

namespace ZM::Base::WebView {

using engine::Event;

namespace {

struct Shared {
  Event<int> opened, closed;
  Event<const std::string&> pageStarted, pageLoaded, openedInBrowser;
  Event<int, const std::string&> errorReceived;
  Event<const std::string&, const std::string&, const MessageArguments&> messageReceived;
};
Shared& The() { return engine::World::Get().Part<Shared>(); }

}  // namespace

int ZMBaseWebView::OpenCustomizedWebView(const std::string& url, const ZMBaseWebViewConfig&) {
  engine::Desktop::OpenAddress(url);
  OnURLOpenedInBrowser()(url);
  return -1;
}
void ZMBaseWebView::OpenPageInCurrentWebView(const std::string& url) { OpenWebView(url); }
void ZMBaseWebView::ReloadCurrentPage() {}
void ZMBaseWebView::AddJavaScript(const std::string&, ScriptAnswer) {}
void ZMBaseWebView::EvaluateJavaScript(const std::string&, ScriptAnswer) {}
void ZMBaseWebView::ShowToolbar() {}
void ZMBaseWebView::CloseWebView(bool) {}
void ZMBaseWebView::ToggleAndroidLoadingIndicator(bool) {}
int ZMBaseWebView::CurrentWebViewID() { return -1; }
std::string ZMBaseWebView::CurrentWebPageUrl() { return ""; }

Event<int>& ZMBaseWebView::OnWebViewOpened() { return The().opened; }
Event<int>& ZMBaseWebView::OnWebViewClosed() { return The().closed; }
Event<const std::string&>& ZMBaseWebView::OnWebViewPageStarted() { return The().pageStarted; }
Event<const std::string&>& ZMBaseWebView::OnWebViewPageLoaded() { return The().pageLoaded; }
Event<const std::string&>& ZMBaseWebView::OnURLOpenedInBrowser() { return The().openedInBrowser; }
Event<int, const std::string&>& ZMBaseWebView::OnWebViewErrorReceived() { return The().errorReceived; }
Event<const std::string&, const std::string&, const MessageArguments&>& ZMBaseWebView::OnWebViewMessageReceived() {
  return The().messageReceived;
}

bool ZMBaseWebViewSupportChecker::IsWebViewSupported() { return false; }
bool ZMBaseWebViewSupportChecker::ShouldIgnoreRotationOnDevice() { return false; }

}  // namespace ZM::Base::WebView
