#include "app/report/ReportWebPage.h"

#include "account/family/ZMAccountManager.h"
#include "app/report/ReportAddress.h"
#include "common/log/LKLogger.h"
#include "content/settings/LKGlobalHelper.h"
#include "engine/web/WebRequest.h"
#include "ui-services/screen/ZMBaseOrientationController.h"

namespace Inkleaf {

using namespace ZM::Base;
using namespace ZM::Base::WebView;

bool ReportWebPage::Open(const std::string& courseId, engine::Callback<> closed) {
  if (!ZM::Account::ZMAccountManager::Instance().IsUserLoggedIn()) return false;
  if (!ZMBaseWebViewSupportChecker::IsWebViewSupported()) return false;
  const ZMBaseWebViewConfig config{.safeAreaBorderColor = engine::Color::Parse("paper").value_or(engine::Color()),
                                   .showToolbarNavigationButtons = false,
                                   .showLoadingIndicator = false};
  const std::string address = ReportAddress::Of(courseId, LKGameLogicHelper::IsOverseaUser()).Text();
  LKLogger::Log("Open Html5 Page: " + engine::AddressForLog(address));
  if (ZMBaseWebView::OpenCustomizedWebView(address, config) < 0) return false;

  auto& page = engine::World::Get().Part<ReportWebPage>();
  page.onClosed = std::move(closed);
  ZMBaseWebView::OnWebViewMessageReceived().Add(&page, &ReportWebPage::OnMessage);
  ZMBaseWebView::OnWebViewClosed().Add(&page, &ReportWebPage::OnClosed);
  return true;
}

void ReportWebPage::OnMessage(const std::string&, const std::string& path, const MessageArguments& arguments) {
  const std::string* direction = arguments.Find("direction");
  if (path != "rotation" || !direction) return;
  if (*direction != "landscape" && *direction != "portrait")
    return LKLogger::LogError("Can't rotate to: " + *direction);
  ZMBaseOrientationController::Instance().ChangeOrientation(
      *direction == "portrait" ? ScreenOrientation::Portrait : ScreenOrientation::LandscapeLeft);
}

void ReportWebPage::OnClosed(int) {
  ZMBaseWebView::OnWebViewMessageReceived().Remove(this, &ReportWebPage::OnMessage);
  ZMBaseWebView::OnWebViewClosed().Remove(this, &ReportWebPage::OnClosed);
  onClosed();
}

}  // namespace Inkleaf
