/*
 * Runs one web view from opening to closing. LoadWebView connects the page's events, applies the
 * configuration and has the screen rotated; then OpenWhenPrepared waits for the user agent, and
 * Open loads the address. The page's events update hasFailed and currentWebPageUrl and are passed
 * on through ZMBaseWebView, while OnFrame derives the spinner and the failure message from the
 * state. CloseAndDestroyWebView sets isPendingDestroy, which later steps check because a rotation
 * or a wait can end after closing has begun.
 */
#include "ui-services/webview/ZMBaseWebViewOverlay.h"

#include "common/log/ZMLogger.h"
#include "engine/assets/Resources.h"
#include "engine/native/Desktop.h"
#include "engine/run/Application.h"
#include "engine/run/Screen.h"
#include "engine/web/WebRequest.h"
#include "framework/language/ZMBaseLanguageManager.h"
#include "framework/sound/ZMBaseNativeAudioHelper.h"
#include "ui-services/webview/ZMBaseWebView.h"

namespace ZM::Base::WebView {

using engine::AddressForLog;
using engine::Application;
using engine::RunPlatform;

namespace {

constexpr const char* kClassName = "ZMBaseWebViewOverlay";
constexpr std::string_view kMessagePrefix = "pagora://";

/// WebKit's user agent with our suffix. Empty until the first web view has requested it.
struct CachedUserAgent {
  // Kept in the world, because each web view has a new overlay. Later ones find the text here and
  // skip the wait in OpenWhenPrepared.
  static std::string& Text() { return engine::World::Get().Part<CachedUserAgent>().text; }
  std::string text;
};

std::string Translated(const char* english) {
  return ZMBaseLanguageManager::Instance().GetModuleLocalizedText("ZMBase", english);
}

std::string OrTranslated(const std::string& text, const char* english) {
  // A text of only spaces, tabs or line breaks counts as blank, too.
  return text.find_first_not_of(" \t\r\n") == text.npos ? Translated(english) : text;
}

ZMBaseWebViewHelperAndroid& NativeIndicator() { return ZMBaseWebViewHelperAndroid::Instance(); }

}  // namespace

void ZMBaseWebViewOverlay::LoadWebView(const std::string& url, const ZMBaseWebViewConfig& with) {
  config = with;
  currentWebPageUrl = url;
  page->onStarted.Add(this, &ZMBaseWebViewOverlay::OnPageStarted);
  page->onFinished.Add(this, &ZMBaseWebViewOverlay::OnPageFinished);
  page->onFailed.Add(this, &ZMBaseWebViewOverlay::OnPageErrorReceived);
  page->onCrashed.Add(this, &ZMBaseWebViewOverlay::OnWebContentProcessTerminated);
  page->onMessage.Add(this, &ZMBaseWebViewOverlay::OnMessageReceived);
  page->onForeign.Add(this, &ZMBaseWebViewOverlay::OnForeignAddress);
  page->onCloseAsked.Add(this, &ZMBaseWebViewOverlay::Close);

  // Changes only this overlay's configuration. On iOS both requests to clear cookies are ignored,
  // here and on closing.
  if (Application::Platform() == RunPlatform::IOS) config.clearCookiesBeforeShow = config.clearCookiesAfterShow = false;
  if (config.clearCookiesBeforeShow) page->ClearCookies();
  if (config.cleanCacheBeforeShow) page->CleanCache();
  background->color = config.safeAreaBorderColor;
  page->Object().Need<ZMBaseWebViewRect>().ToggleWebPageSafeArea(config.enableWebPageSafeArea);

  const std::string loadingText = OrTranslated(config.loadingIndicatorText, "Loading...");
  backgroundLoadingIndicator->Show(loadingText);
  spinnerText->SetText(loadingText);
  troubleText->SetText(Translated("This page can't be opened right now."));
  if (config.customAndroidLoadingIndicator && Application::Platform() == RunPlatform::Android) {
    NativeIndicator().SetLoadingIndicatorText(loadingText);
    NativeIndicator().ToggleCustomAndroidLoading(true);
    // OnFrame shows the spinner only with this flag, so it doesn't appear together with the native
    // indicator.
    config.showLoadingIndicator = false;
  }
  // The rotation comes before the page is loaded; Prepare continues when it is done.
  orientationHelper.OrientAppForWebView(url, config, Bind(this, &ZMBaseWebViewOverlay::Prepare));
}

void ZMBaseWebViewOverlay::Prepare() { Start(OpenWhenPrepared()); }

engine::Routine ZMBaseWebViewOverlay::OpenWhenPrepared() {
  // Checks once per frame whether the page knows its own user agent. A failure also ends the wait,
  // so that Open can still show the toolbar and the failure message.
  while (CachedUserAgent::Text().empty() && !hasFailed) {
    co_await engine::NextFrame();
    if (page->OwnUserAgent().empty()) continue;
    // WebKit rejects a user agent with a second slash in its last word.
    CachedUserAgent::Text() = fmt::format("{} App/zumoko-{}-{}", page->OwnUserAgent(), Application::BundleIdentifier(),
                                          Application::Version());
  }
  // The web view may have been closed during the rotation or the wait.
  if (!isPendingDestroy) Open();
}

void ZMBaseWebViewOverlay::Open() {
  // Must be set before LoadPage below, which otherwise would only store the address.
  isOpen = true;
  ConfigureAndroidSafeArea();
  if (config.showToolbar) ShowToolbar();
  page->SetUserAgent(CachedUserAgent::Text());
  ZMLogger::Log(kClassName, "Added the suffix to the user agent: " + CachedUserAgent::Text());
  auto& orientation = ZMBaseOrientationController::Instance();
  orientation.OnScreenOrientationWillChange.Add(this, &ZMBaseWebViewOverlay::OnOrientationWillChange);
  orientation.OnScreenOrientationChanged.Add(this, &ZMBaseWebViewOverlay::OnOrientationChanged);
  SetVisible(true);
  // Passes a copy, because OnPageStarted assigns to currentWebPageUrl and would change a reference
  // to it during the call.
  if (!hasFailed) LoadPage(std::string(currentWebPageUrl));
  ZMBaseNativeAudioHelper::SetAudioCategoryAmbient();
  // CloseAndDestroyWebView undoes these two calls in reverse order, the lock first.
  ZMBaseNativeAudioHelper::ToggleAudioCategoryLock(true);
}

void ZMBaseWebViewOverlay::ConfigureAndroidSafeArea() {
  if (Application::Platform() != RunPlatform::Android) return;
  const bool upright = engine::Screen::IsPortrait();
  if (upright) {
    safeAreaScaler->EnableSafeAreaForAndroid();
  } else {
    safeAreaScaler->DisableSafeAreaForAndroid();
  }
  // Replaces the choice made in LoadWebView. In portrait the safe area is used for a toolbar even
  // if enableWebPageSafeArea is false; in landscape it is off even if that is true.
  page->Object().Need<ZMBaseWebViewRect>().ToggleWebPageSafeArea(upright &&
                                                                 (config.enableWebPageSafeArea || config.showToolbar));
}

void ZMBaseWebViewOverlay::ShowToolbar() {
  if (isPendingDestroy) return;
  // The toolbar is set up only at the first call. Later calls just show it again, so changes made
  // by messages, such as hidden navigation buttons, aren't reset here.
  if (!std::exchange(hasToolbar, true)) {
    toolbar->Setup(Bind(this, &ZMBaseWebViewOverlay::Close));
    toolbar->SetDoneButtonText(OrTranslated(config.doneButtonText, "Done"));
    if (config.toolbarColorConfig) toolbar->SetToolbarColors(*config.toolbarColorConfig);
    toolbar->ShowNavigationButtons(config.showToolbarNavigationButtons);
    if (config.disableToolbarForwardButton) toolbar->DisableForwardNavigationButtons();
  }
  toolbar->Show();
}

void ZMBaseWebViewOverlay::LoadPage(const std::string& url) {
  if (!isOpen) {
    // Open will load this address, so the last one given before opening wins.
    currentWebPageUrl = url;
  } else if (!url.empty() && !isPendingDestroy) {
    page->Load(url);
  }
}

void ZMBaseWebViewOverlay::Reload() {
  // If an error came before Open, no page was loaded that could be reloaded. After a failure the
  // stored address is therefore loaded anew.
  if (!isPendingDestroy) hasFailed ? LoadPage(std::string(currentWebPageUrl)) : page->Reload();
}

void ZMBaseWebViewOverlay::SetVisible(bool visible) {
  // Disables only the image. The page's object stays active until CloseAndDestroyWebView
  // deactivates it.
  page->Object().Need<engine::Image>().SetEnabled(visible);
  if (hasToolbar) visible ? toolbar->Show() : toolbar->Hide();
}

void ZMBaseWebViewOverlay::OnOrientationWillChange(ScreenOrientation) { SetVisible(false); }

void ZMBaseWebViewOverlay::OnOrientationChanged(ScreenOrientation) {
  // Closing turns the screen back while this listener is still connected. Without the check, the
  // page would reappear at the end of that rotation.
  if (isPendingDestroy) return;
  ConfigureAndroidSafeArea();
  SetVisible(true);
  ZMLogger::Log(kClassName, "OnScreenOrientationChanged");
}

void ZMBaseWebViewOverlay::OnFrame() {
  const bool loading = page->IsLoading();
  spinner->SetActive(!isPendingDestroy && loading && config.showLoadingIndicator);
  // Needs loading to be over, so the message disappears during a new attempt and never overlaps
  // the spinner.
  trouble->SetActive(!isPendingDestroy && !loading && hasFailed);
}

void ZMBaseWebViewOverlay::OnPause(bool paused) { NativeIndicator().HandleOnApplicationPause(paused); }

void ZMBaseWebViewOverlay::OnBackKey() {
  if (!config.enableAndroidBackButton) return;
  // After a failure or during loading the key closes the web view even if there are earlier pages,
  // so a page that hangs can be left.
  if (page->CanGoBack() && !hasFailed && !page->IsLoading()) {
    page->GoBack();
  } else {
    Close();
  }
}

void ZMBaseWebViewOverlay::OnPageStarted(const std::string& url) {
  ZMLogger::Log(kClassName, "OnPageStarted - url: " + AddressForLog(url));
  // Follows the user from page to page, so that CurrentWebPageUrl and a new attempt after a
  // failure use the latest address.
  currentWebPageUrl = url;
  hasFailed = false;
  NativeIndicator().SetPageLoadingState(true);
  backgroundLoadingIndicator->Hide();
  ZMBaseWebView::OnWebViewPageStarted()(url);
}

void ZMBaseWebViewOverlay::OnPageFinished(int status, const std::string& url) {
  ZMLogger::Log(kClassName, fmt::format("OnPageFinished - status code: {} for url: {}", status, AddressForLog(url)));
  // A 404 still shows the server's page, while a 503 leads to our message in OnFrame.
  hasFailed = status >= 500;  // shows our own message instead of a server's error page
  NativeIndicator().SetPageLoadingState(false);
  TellPageOfSurroundings();
  ZMBaseWebView::OnWebViewPageLoaded()(url);
}

void ZMBaseWebViewOverlay::TellPageOfSurroundings() {
  const engine::Box safe = engine::Screen::SafeArea();
  // The doubled braces become single ones. A safe area from (0, 44) to (390, 810) gives "(x:0.00,
  // y:44.00, width:390.00, height:766.00)". The text contains no single quotes, so it can be put
  // between them in the script below.
  const std::string data = fmt::format(
      R"json({{"SafeArea":"(x:{:.2f}, y:{:.2f}, width:{:.2f}, height:{:.2f})","HasToolbar":{}}})json", safe.min.x,
      safe.min.y, safe.max.x - safe.min.x, safe.max.y - safe.min.y, config.showToolbar && toolbar->IsShowing());
  // Stores the data before sending the event, because the event carries only a notice and the page
  // has to read the data from sessionStorage.
  page->Evaluate("sessionStorage.setItem('data','" + data + "');" +
                 "function notify2H5(msg) {const event = new CustomEvent('AppNotify', {detail: msg,});"
                 "window.dispatchEvent(event);}"
                 "notify2H5('sessionStorage=dataUpdated')");
}

void ZMBaseWebViewOverlay::OnPageErrorReceived(int code, const std::string& text) {
  ZMLogger::Log(kClassName, fmt::format("OnPageErrorReceived - status code: {} for url: {}", code,
                                        AddressForLog(currentWebPageUrl)));
  hasFailed = true;
  NativeIndicator().SetPageLoadingState(false);
  backgroundLoadingIndicator->Hide();
  ZMBaseWebView::OnWebViewErrorReceived()(code, text);
}

void ZMBaseWebViewOverlay::OnWebContentProcessTerminated() {
  ZMLogger::LogError(kClassName,
                     "OnWebContentProcessTerminated - Unloading Unused Assets & Forcing Garbage Collection.");
  engine::Resources::UnloadUnused();
  page->Reload();
}

void ZMBaseWebViewOverlay::OnMessageReceived(const std::string& raw) {
  ZMLogger::Log(kClassName, "OnMessageReceived - " + AddressForLog(raw));
  if (!raw.starts_with(kMessagePrefix)) return;
  const std::string message = raw.substr(kMessagePrefix.size());
  if (message == "home") Close();
  if (hasToolbar && message == "hideNavigationButtons") toolbar->ShowNavigationButtons(false);
  if (hasToolbar && message == "showNavigationButtons") toolbar->ShowNavigationButtons(true);
  // The page controls the toolbar only if the configuration asked for one, not if it was brought
  // up by ZMBaseWebView::ShowToolbar alone.
  if (hasToolbar && config.showToolbar && message == "showToolbar") toolbar->Show();
  if (hasToolbar && config.showToolbar && message == "hideToolbar") toolbar->Hide();
  // Closing without a wait for the rotation may have destroyed this object already; its message
  // isn't passed on then.
  if (IsDestroyed()) return;
  ZMBaseWebView::OnWebViewMessageReceived()(raw, message.substr(0, message.find('?')), MessageArguments::Of(raw));
}

void ZMBaseWebViewOverlay::OnForeignAddress(const std::string& url) {
  // The web view stays open, and the event is raised only if the address could be opened.
  if (engine::Desktop::OpenAddress(url)) ZMBaseWebView::OnURLOpenedInBrowser()(url);
}

void ZMBaseWebViewOverlay::CloseAndDestroyWebView(bool revertToOriginalOrientation) {
  // Further calls do nothing, for example a second one while the screen is still turning back. The
  // flag also keeps OpenWhenPrepared from opening the page later.
  if (std::exchange(isPendingDestroy, true)) return;
  SetVisible(false);
  backgroundLoadingIndicator->Hide();
  NativeIndicator().SetPageLoadingState(false);
  // Cookies and cache are cleared while the page still exists, so this has to stay before
  // page->Close.
  if (config.clearCookiesAfterShow) page->ClearCookies();
  if (config.cleanCacheAfterShow) page->CleanCache();
  page->Object().SetActive(false);
  page->Close();
  ZMBaseNativeAudioHelper::ToggleAudioCategoryLock(false);
  ZMBaseNativeAudioHelper::SetAudioCategoryPlayback();
  if (revertToOriginalOrientation) {
    // Finish waits for the rotation, so the closed event comes when the screen has its earlier
    // orientation again.
    orientationHelper.Close(Bind(this, &ZMBaseWebViewOverlay::Finish));
  } else {
    Finish();
  }
}

void ZMBaseWebViewOverlay::Finish() {
  Object().Destroy();
  // Comes last, because it leads to OnFinished, whose listeners may open the next web view at
  // once.
  OnWebViewFinished();
}

}  // namespace ZM::Base::WebView
