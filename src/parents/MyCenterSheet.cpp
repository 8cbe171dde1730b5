#include "parents/MyCenterSheet.h"

#include "engine/assets/Template.h"
#include "engine/ui/Button.h"
#include "framework/data/ZMBaseServers.h"
#include "framework/events/ModuleEvents.h"
#include "framework/events/ServiceEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "framework/legal/ZMPrivacyPolicy.h"
#include "ui-services/webview/ZMBaseWebView.h"

#include <algorithm>

using namespace engine;
using namespace ZM::Base;
using WebView::ZMBaseWebView;

namespace Inkleaf {

void MyCenterSheet::Open() {
  ZMBaseEventAggregator::GetEvent<OnSecondaryServiceInitialized>().Subscribe(this, &MyCenterSheet::AddEntry);
  ZMBaseEventAggregator::GetEvent<OnAllServicesCanEnable>().Publish();
  ZMBaseEventAggregator::GetEvent<OnModuleOnScreenEvent>().Publish("ZMMyCenter", true);
}

void MyCenterSheet::AddEntry(const std::string& id, int order, SceneObject& face, const Callback<>& onTap) {
  Button& key = Make<Button>("ui/EntryButton", entries.Get());
  key.Object().SetName(id);
  key.onClick.Add(onTap);
  face.SetParent(&key.Object(), false);
  const auto place = orders.insert(std::ranges::upper_bound(orders, order), order);
  key.Object().SetSiblingIndex(place - orders.begin());
}

void MyCenterSheet::OpenHelp() {
  const ZMBaseServers& servers = ZMBaseServers::Get();
  ZMBaseWebView::OpenWebView(servers.Address(servers.helpPage));
}
void MyCenterSheet::OpenPrivacyPolicy() { ZMBaseWebView::OpenWebView(ZMPrivacyPolicy::GetURL()); }
void MyCenterSheet::OpenTerms() { ZMBaseWebView::OpenWebView(ZMPrivacyPolicyDataHelper::TermsLinkURL()); }

void MyCenterSheet::Close() {
  if (IsDestroyed()) return;
  Object().Destroy();
  ZMBaseEventAggregator::GetEvent<OnAllServicesDisabled>().Publish();
  ZMBaseEventAggregator::GetEvent<OnModuleOnScreenEvent>().Publish("ZMMyCenter", false);
}

}  // namespace Inkleaf
