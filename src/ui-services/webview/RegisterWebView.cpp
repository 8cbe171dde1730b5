/*
 * Registers the web view's components and console commands with the engine, and
 * NativeLoadingIndicator under the Java class name that ZMBaseWebViewHelperAndroid uses for its
 * calls.
 */
#include "engine/fields/RegisterClass.h"
#include "engine/native/NativeClasses.h"
#include "ui-services/webview/ZMBaseWebView.h"
#include "ui-services/webview/ZMBaseWebViewOverlay.h"

void RegisterWebView() {
  using namespace ZM::Base::WebView;
  engine::RegisterClasses<ZMBaseWebViewRect, ZMBaseWebViewToolbarCustomVisual, ZMBaseWebViewToolbarCustom,
                          ZMBaseWebViewBackgroundLoadingIndicator, ZMBaseWebViewOverlay, ZMBaseWebViewCommands>();
  engine::NativeClasses::Add<NativeLoadingIndicator>(ZMBaseWebViewHelperAndroid::AndroidJavaClassName);
}
