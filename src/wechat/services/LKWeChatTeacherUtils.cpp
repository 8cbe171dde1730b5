#include "wechat/services/LKWeChatTeacherUtils.h"

#include "common/log/LKLogger.h"
#include "engine/files/Preferences.h"
#include "engine/scene/World.h"
#include "engine/web/WebRequest.h"
#include "framework/ZMBase.h"
#include "framework/proxies/ZMBaseAccountProxyManager.h"
#include "parents/centre/ZMMyCenter.h"
#include "ui-services/webview/ZMBaseWebView.h"

namespace Inkleaf {
namespace {

using ZM::Base::ZMBase;
using ZM::Base::WebView::ZMBaseWebView;

constexpr double kPatience = 30;  // real seconds until a request counts as lost

struct Teacher : engine::Owner {
  std::string accountID, teacherQRCodeUrl;
  double requestedAt = -kPatience;
  bool isRequestingUrl = false;
  // the first caller that waits for the address; later ones aren't called back
  engine::Callback<const std::string&> callback;
};
Teacher& The() { return engine::World::Get().Part<Teacher>(); }

ZM::Base::Account::IZMBaseAccountProxy& Account() { return ZM::Base::Account::ZMBaseAccountProxyManager::Instance(); }

/// Returns whether the page was opened in a web view.
bool Open(const std::string& url, const char* from) {
  LKWeChatTeacherUtils::ShowedFirstTimeLoginQrCode();
  LKLogger::Log(fmt::format("{}: Open webviewBasicUrl: {}", from, engine::AddressForLog(url)));
  return ZMBaseWebView::OpenCustomizedWebView(url,
                                              {.webViewOrientation = ZM::Base::WebView::WebViewOrientation::Portrait,
                                               .showLoadingIndicator = false}) >= 0;
}

void OpenForFirstLogin(const std::string& url) {
  ZMMyCenter::CloseMyCenter();
  if (!Open(url, "TryToShowWeChatTeacherQRCodeForFirstTimeLogin")) return;
  ZMBaseWebView::OnWebViewClosed().Add(&The(), [](int) {
    LKLogger::Log("ZMBaseWebViewOnWebViewClosed");
    ZMBaseWebView::OnWebViewClosed().RemoveAllOf(&The());
  });
}

}  // namespace

void LKWeChatTeacherUtils::GetWechatTeacherQrCodeUrl(engine::Callback<const std::string&> callback) {
  Teacher& teacher = The();
  const double now = engine::Time::Real();
  if (!Account().IsUserLoggedIn()) return;
  if (teacher.isRequestingUrl && now < teacher.requestedAt + kPatience) {
    // the running request was started without a callback
    if (!teacher.callback) teacher.callback = std::move(callback);
    return;
  }
  if (!teacher.teacherQRCodeUrl.empty() && teacher.accountID == Account().GetAccountUserID()) {
    return callback(std::string(teacher.teacherQRCodeUrl));
  }
  teacher.isRequestingUrl = true;
  teacher.requestedAt = now;
  teacher.callback = std::move(callback);
  Account().TryToFetchQrCodeWebUrl(
      "game.normallesson", Bind(&teacher, [asker = Account().GetAccountUserID()](const std::string& url) {
        Teacher& teacher = The();
        teacher.isRequestingUrl = false;
        const auto waiting = std::exchange(teacher.callback, {});
        if (asker != Account().GetAccountUserID()) {  // another family has signed in
          return waiting ? LKWeChatTeacherUtils::GetWechatTeacherQrCodeUrl(waiting) : void();
        }
        if (url.empty()) return;
        teacher.teacherQRCodeUrl = url;
        teacher.accountID = asker;
        LKLogger::Log("Got wechat teacher qr coder url:" + engine::AddressForLog(url));
        waiting(url);
      }));
}

void LKWeChatTeacherUtils::ShowWeChatTeacherQRCode() {
  if (!ZMBase::IsOnScreen())
    GetWechatTeacherQrCodeUrl(Bind(&The(), [](const std::string& url) { ShowWeChatTeacherQRCode(url); }));
}
void LKWeChatTeacherUtils::ShowWeChatTeacherQRCode(const std::string& url) { Open(url, "LKWeChatStandaloneButton"); }

void LKWeChatTeacherUtils::TryToShowWeChatTeacherQRCodeForFirstTimeLogin(bool shouldShowWebView) {
  if (!Account().IsUserLoggedIn()) return;
  const auto text = [](bool value) { return value ? "True" : "False"; };
  const bool isFirstTime = ShouldShowFirstTimeLoginQrCode(), isOnScreen = ZMBase::IsOnScreen();
  LKLogger::Log(fmt::format(
      "微信弹窗 TryToShowWeChatTeacherQRCodeForFirstTimeLogin ZMBase.IsOnScreen={} isFirstTime={} shouldShowWebView={}",
      text(isOnScreen), text(isFirstTime), text(shouldShowWebView)));
  if (!isFirstTime || !shouldShowWebView || isOnScreen) return;
  GetWechatTeacherQrCodeUrl(Bind(&The(), OpenForFirstLogin));
}

void LKWeChatTeacherUtils::ShowedFirstTimeLoginQrCode() {
  engine::Preferences::SetInteger(GetUserFirstTimeLoginQrCodeShowedKey(), 0);
}
bool LKWeChatTeacherUtils::ShouldShowFirstTimeLoginQrCode() {
  return engine::Preferences::Integer(GetUserFirstTimeLoginQrCodeShowedKey(), 1) == 1;
}
std::string LKWeChatTeacherUtils::GetUserFirstTimeLoginQrCodeShowedKey() {
  return "CanShowTeacherQRCodeForVoucherProduct_" + Account().GetAccountUserID();
}

}  // namespace Inkleaf
