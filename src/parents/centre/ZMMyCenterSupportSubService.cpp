#include "parents/centre/ZMMyCenterSupportSubService.h"

#include "framework/data/ZMBaseServers.h"
#include "ui-services/webview/ZMBaseWebView.h"

namespace Inkleaf {

using ZM::Base::WebView::ZMBaseWebView;

void ZMMyCenterSupportSubService::Launch() {
  const auto* face = AddButton("MyCenterSupportButtonContent", Bind(this, &ZMMyCenterSupportSubService::OpenPage));
  if (face) ZMMyCenterLanguageTextSnippet::AddBelow<ZMMyCenterLanguageTextSnippet>(*face);
}

void ZMMyCenterSupportSubService::OpenPage() {
  if (IsShowing()) return;
  ZMMyCenterAnalytics::Log("MyCenter_SupportCenter_Tap");
  const ZM::Base::ZMBaseServers& servers = ZM::Base::ZMBaseServers::Get();
  webView = ZMBaseWebView::OpenWebView(supportData.supportURL.empty() ? servers.Address(servers.helpPage)
                                                                      : supportData.supportURL);
  if (!IsShowing()) return;  // the page was opened in the user's browser
  ZMBaseWebView::OnWebViewClosed().Add(this, &ZMMyCenterSupportSubService::HandleWebViewClosed);
  ReportOpened();
}

void ZMMyCenterSupportSubService::HandleWebViewClosed(int id) {
  if (id != webView) return;
  ZMBaseWebView::OnWebViewClosed().RemoveAllOf(this);
  webView = -1;
  ReportClosed();
}

}  // namespace Inkleaf
