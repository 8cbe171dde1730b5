/*
 * Declares the component that holds one open web view: the page, the widgets around it, its
 * settings and a few flags for its state. LoadWebView takes an address together with the settings,
 * while LoadPage takes an address alone. The private handlers have the shape of the page's
 * notifications, so their arguments carry what the page reports: an address, a status, an error
 * code or a raw message.
 */
#pragma once

#include "ui-services/screen/ZMSafeAreaScaler.h"
#include "ui-services/webview/LoadingIndicators.h"
#include "ui-services/webview/ZMBaseWebViewOrientationHelper.h"
#include "ui-services/webview/ZMBaseWebViewToolbarCustom.h"

namespace ZM::Base::WebView {

/// An open web view. It rotates the screen, waits for WebKit, shows pages and raises ZMBaseWebView's events. When it is
/// closed, it restores the screen's orientation and destroys itself.
class ZMBaseWebViewOverlay : public engine::Component {
 public:
  engine::Ref<engine::WebPage> page;
  engine::Ref<engine::Panel> background;
  engine::Ref<ZMBaseWebViewBackgroundLoadingIndicator> backgroundLoadingIndicator;
  engine::Ref<ZMSafeAreaScaler> safeAreaScaler;
  engine::Ref<ZMBaseWebViewToolbarCustom> toolbar;
  engine::Ref<engine::SceneObject> spinner, trouble;
  engine::Ref<engine::Text> spinnerText, troubleText;

  engine::Event<> OnWebViewFinished;

  // Refers to this component's own string. A caller that needs the address after the next load, or
  // after the overlay is destroyed, must copy it.
  const std::string& CurrentWebPageUrl() const { return currentWebPageUrl; }

  void LoadWebView(const std::string& url, const ZMBaseWebViewConfig& with);
  void LoadPage(const std::string& url);
  void Reload();
  void ShowToolbar();
  void CloseAndDestroyWebView(bool revertToOriginalOrientation);
  void OnBackKey();

  void OnFrame() override;
  void OnPause(bool paused) override;

 private:
  void Prepare();
  engine::Routine OpenWhenPrepared();
  void Open();
  void ConfigureAndroidSafeArea();
  void SetVisible(bool visible);
  void OnOrientationWillChange(ScreenOrientation);
  void OnOrientationChanged(ScreenOrientation);

  void OnPageStarted(const std::string& url);
  void OnPageFinished(int status, const std::string& url);
  void OnPageErrorReceived(int code, const std::string& text);
  void OnWebContentProcessTerminated();
  void OnMessageReceived(const std::string& raw);
  void OnForeignAddress(const std::string& url);
  void TellPageOfSurroundings();

  // Takes no arguments, so it fits where a plain callback is needed, such as the closeAction of
  // the toolbar's Setup. It asks for the original orientation to be restored.
  void Close() { CloseAndDestroyWebView(true); }
  void Finish();

  ZMBaseWebViewConfig config;
  ZMBaseWebViewOrientationHelper orientationHelper;
  std::string currentWebPageUrl;
  bool isOpen = false, hasToolbar = false, hasFailed = false, isPendingDestroy = false;
};
// Besides the widgets, two methods are described here: Reload and OnBackKey. The settings, the
// orientation helper and the flags are left out.
ENGINE_DESCRIBE(ZMBaseWebViewOverlay, (engine::Component),
                (page, background, backgroundLoadingIndicator, safeAreaScaler, toolbar, spinner, trouble, spinnerText,
                 troubleText, Reload, OnBackKey))

}  // namespace ZM::Base::WebView
