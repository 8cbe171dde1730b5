#include "ui-services/webview/RegisterWebView.h"

#include "engine/fields/RegisterClass.h"
#include "engine/native/NativeClasses.h"
#include "engine/run/Application.h"
#include "engine/run/ScriptWords.h"
#include "ui-services/webview/ZMBaseWebView.h"
#include "ui-services/webview/ZMBaseWebViewOverlay.h"

namespace ZM::Base::WebView {
namespace {

engine::Routine OpenPage(engine::ScriptLine line) {
  const std::string& address = line.Text(0);
  ZMBaseWebView::OpenPageInCurrentWebView(address.starts_with('/') ? engine::Application::Backend() + address
                                                                   : address);
  co_await engine::NextFrame();
}

}  // namespace

void RegisterWebView() {
  engine::RegisterClasses<ZMBaseWebViewRect, ZMBaseWebViewToolbarCustomVisual, ZMBaseWebViewToolbarCustom,
                          ZMBaseWebViewBackgroundLoadingIndicator, ZMBaseWebViewOverlay>();
  engine::NativeClasses::Add<NativeLoadingIndicator>(ZMBaseWebViewHelperAndroid::AndroidJavaClassName);
  engine::ScriptWords::Add(
      {"open-page", "ADDRESS", "opens it in the web view; /pages/about.html is the backend's", OpenPage});
}

}  // namespace ZM::Base::WebView
