/*
 * Shows that a page is loading, in three ways: a text with moving dots, Android's native
 * indicator, and a spinner that stands in for the latter on a desktop. The Android helper combines
 * whether the indicator is enabled, whether a page is loading and whether the application is
 * paused, so these may change in any order.
 */
#include "ui-services/webview/LoadingIndicators.h"

#include "engine/assets/Resources.h"
#include "engine/assets/Template.h"
#include "engine/native/NativeObject.h"
#include "engine/run/Application.h"

namespace ZM::Base::WebView {

void ZMBaseWebViewBackgroundLoadingIndicator::Show(std::string text) {
  // Animate adds its own dots, so "Loading..." is reduced to "Loading" here.
  std::erase(text, '.');
  Hide();  // stops the animation of an earlier text
  Object().SetActive(true);
  Start(Animate(std::move(text)));
}

engine::Routine ZMBaseWebViewBackgroundLoadingIndicator::Animate(std::string baseText) {
  constexpr std::size_t kNumberOfDots = 3;
  constexpr double kTimeBetweenDots = 0.35;
  // The number of dots runs 1, 2, 3, 0 and then 1 again, since (3 + 1) % 4 is 0. Only hiding the
  // indicator ends the loop.
  for (std::size_t dots = 1;; dots = (dots + 1) % (kNumberOfDots + 1)) {
    loadingText->SetText(baseText + std::string(dots, '.'));
    co_await engine::RealSeconds(kTimeBetweenDots);
  }
}

ZMBaseWebViewHelperAndroid& ZMBaseWebViewHelperAndroid::Instance() {
  return engine::World::Get().Part<ZMBaseWebViewHelperAndroid>();
}

void ZMBaseWebViewHelperAndroid::ToggleCustomAndroidLoading(bool enabled) {
  customAndroidLoadingEnabled = enabled && engine::Application::Platform() == engine::RunPlatform::Android;
  // Enabling during a load shows the indicator at once instead of waiting for the next page.
  if (enabled && isPageLoading) return ShowLoadingIndicator();
  if (isShowing) HideLoadingIndicator();
}

void ZMBaseWebViewHelperAndroid::SetPageLoadingState(bool isLoading) {
  isPageLoading = isLoading;
  if (isLoading) {
    ShowLoadingIndicator();
  } else {
    HideLoadingIndicator();
  }
}

void ZMBaseWebViewHelperAndroid::ShowLoadingIndicator() {
  if (!customAndroidLoadingEnabled) return;
  engine::NativeObject::Class(AndroidJavaClassName).Call("ShowLoadingIndicator", loadingText);
  isShowing = true;
}

void ZMBaseWebViewHelperAndroid::HideLoadingIndicator() {
  engine::NativeObject::Class(AndroidJavaClassName).Call("HideLoadingIndicator");
  isShowing = false;
}

void ZMBaseWebViewHelperAndroid::HandleOnApplicationPause(bool paused) {
  if (paused && isShowing) {
    HideLoadingIndicator();
    // HideLoadingIndicator has cleared isShowing, so this flag remembers that the pause was the
    // reason. On return it is cleared in any case, but the indicator reappears only if the page is
    // still loading.
    isOffScreenByPause = true;
  } else if (!paused && std::exchange(isOffScreenByPause, false) && isPageLoading) {
    ShowLoadingIndicator();
  }
}

NativeLoadingIndicator::NativeLoadingIndicator() {
  Offer("ShowLoadingIndicator", &NativeLoadingIndicator::Show);
  Offer("HideLoadingIndicator", &NativeLoadingIndicator::Hide);
}

void NativeLoadingIndicator::Show(const std::string& text) {
  // Removes the earlier spinner, because shown can refer to only one.
  Hide();
  shown = &engine::Make("webview/NativeSpinner");
  shown->NeedBelow<engine::Text>().SetText(text);
}

void NativeLoadingIndicator::Hide() {
  if (shown) shown->Destroy();
}

}  // namespace ZM::Base::WebView
