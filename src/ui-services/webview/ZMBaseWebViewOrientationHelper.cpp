/*
 * Chooses the orientation for a page and rotates the screen before the page opens and after it
 * closes. Each path ends by calling the given callback or handing it to the orientation
 * controller, because the overlay continues its opening or closing there.
 */
#include "ui-services/webview/ZMBaseWebViewOrientationHelper.h"

#include "common/log/ZMLogger.h"
#include "engine/base/Utf8.h"
#include "engine/web/WebRequest.h"
#include "ui-services/webview/ZMBaseWebView.h"

#include <charconv>

namespace ZM::Base::WebView {
namespace {

constexpr const char* kClassName = "ZMBaseWebViewOrientationHelper";
// In the order of WebViewOrientation, because an index in this list is cast to it.
constexpr std::array<std::string_view, 3> kNames = {"followapp", "portrait", "landscape"};

// The first matching parameter decides. "Landscape" is found at index 2; "2" isn't a name, so it
// is parsed as a number with the same result. An unreadable value such as "2x" is logged and
// counts as FollowApp.
WebViewOrientation OrientationOf(const std::string& url) {
  for (const auto& [key, value] : MessageArguments::Of(url)) {
    if (engine::utf8::Lowered(key) != "webview-orientation") continue;
    auto number = std::ranges::find(kNames, engine::utf8::Lowered(value)) - kNames.begin();
    const char* end = value.data() + value.size();
    if (number == std::ssize(kNames) && (value.empty() || std::from_chars(value.data(), end, number).ptr != end)) {
      ZMLogger::LogError(kClassName, "Failed to parse orientation in url: " + engine::AddressForLog(url));
      break;
    }
    ZMLogger::Log(kClassName, "WebView will follow orientation from url: " + value);
    return static_cast<WebViewOrientation>(number);
  }
  return WebViewOrientation::FollowApp;
}

void TurnTo(ScreenOrientation target, engine::Callback<> then) {
  // The callback must run even without a rotation, or the web view would never open or finish.
  if (ZMBaseWebViewSupportChecker::ShouldIgnoreRotationOnDevice()) return then();
  ZMBaseOrientationController::Instance().ChangeOrientation(target, std::move(then), {{0.1, 0.2, true}});
}

}  // namespace

void ZMBaseWebViewOrientationHelper::OrientAppForWebView(const std::string& url, const ZMBaseWebViewConfig& config,
                                                         engine::Callback<> then) const {
  using enum WebViewOrientation;
  WebViewOrientation wanted = OrientationOf(url);
  // "followapp" or "0" in the address is the same as no parameter, so the configuration still
  // applies.
  if (wanted == FollowApp && config.webViewOrientation != FollowApp) {
    wanted = config.webViewOrientation;
    ZMLogger::Log(kClassName, fmt::format("WebView will follow locally configured orientation: {}",
                                          wanted == Portrait ? "Portrait" : "Landscape"));
  }
  // Also catches numbers outside the enum: "7" in the address overrides the configuration but
  // rotates nothing.
  if (wanted != Portrait && wanted != Landscape) return then();
  TurnTo(wanted == Portrait ? ScreenOrientation::Portrait : ScreenOrientation::LandscapeLeft, std::move(then));
}

void ZMBaseWebViewOrientationHelper::Close(engine::Callback<> then) const {
  TurnTo(defaultScreenOrientation, std::move(then));
}

}  // namespace ZM::Base::WebView
