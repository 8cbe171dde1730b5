/*
 * Shows the loading sign while the connection runs and measures how long the user could see it.
 * Initialize must come first, because the flag it reads turns the other calls into no-ops when
 * there is no connection screen. Showing and closing follow the connection, while
 * HandleReleaseStart follows the starter scene, and either may come first.
 */
#include "framework/connection/ZMBaseConnectionLoadingOverlay.h"

#include "framework/ZMBase.h"
#include "framework/connection/ZMBaseConnectionAnalyticsLogger.h"
#include "framework/connection/ZMBaseConnectionTime.h"
#include "framework/proxies/ZMBasePopupsProxyManager.h"
#include "framework/proxies/ZMBaseStarterProxyManager.h"

namespace ZM::Base {
namespace {
constexpr auto kAccessPoint = "ZMBaseConnectionLoadingOverlay";
}

using Overlay = ZMBaseConnectionLoadingOverlay;

void Overlay::Initialize() {
  showConnectionScreen = ZMBase::Instance().RuntimeCoreData().baseInformationData.showConnectionScreen;
  if (showConnectionScreen)
    ZMBaseStarterProxyManager::Instance().OnReleaseStart.Add(this, &Overlay::HandleReleaseStart);
}

void Overlay::ShowConnectionLoadingOverlay() {
  if (!showConnectionScreen) return;
  isLoading = true;
  ZMBasePopupsProxyManager::Instance().ShowLoadingPopup(kAccessPoint);
}

void Overlay::HandleReleaseStart() {
  // One release is enough: a second one would move visibleSince and shorten the measured time.
  ZMBaseStarterProxyManager::Instance().OnReleaseStart.Remove(this, &Overlay::HandleReleaseStart);
  isVisible = true;
  visibleSince = ZMBaseConnectionTime::Instance().ConnectionDuration();
}

void Overlay::CloseConnectionLoadingOverlay() {
  if (!showConnectionScreen) return;
  // The loading sign may never have been shown.
  if (std::exchange(isLoading, false)) ZMBasePopupsProxyManager::Instance().CloseLoadingPopup(kAccessPoint);
  // If the connection ends before the release, a late release must not mark the closed sign as
  // visible.
  ZMBaseStarterProxyManager::Instance().OnReleaseStart.Remove(this, &Overlay::HandleReleaseStart);
  if (!std::exchange(isVisible, false)) return ZMBaseConnectionAnalyticsLogger::LogConnectionScreenNotSeenEvent();
  // Released at 4 seconds and closed at 11, the sign counts as visible for 7.
  ZMBaseConnectionAnalyticsLogger::LogConnectionScreenVisibleDurationEvent(
      ZMBaseConnectionTime::Instance().ConnectionDuration() - visibleSince);
}

}  // namespace ZM::Base
