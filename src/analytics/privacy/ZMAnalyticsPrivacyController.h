#pragma once

#include "analytics/adapters/IOptOutable.h"
#include "engine/base/Ref.h"

namespace engine {
class WebTransfer;
}

namespace Inkleaf {

class ZMAnalyticsPrivacyOverlay;

/// Lets parents opt out of all analytics services permanently. Manages the button in the parents' centre, its page, and
/// the requests.
class ZMAnalyticsPrivacyController : public engine::Owner {
 public:
  static constexpr auto ServiceName = "ZMAnalyticsPrivacy";
  static constexpr int ServiceOrder = 60;

  void Initialize(std::vector<ILocalOptOutable*> localOptOutSDKs, std::vector<IRemoteOptOutable*> remoteOptOutSDKs);
  /// Called if the backend says that opting out must be offered. Shows the button. If a parent has opted out before,
  /// this also opts out of services that were enabled since.
  void DoOnBackendDataReceived();
  /// Opts out of all services that are still active. Each success is final, even if others fail.
  void StartOptingOut();

  bool IsAnalyticsEnabled() const { return analyticsEnabled; }
  bool IsOnScreen() const;
  bool HasOptOutableSDKs() const { return !local.empty() || !remote.empty(); }

 private:
  void TryLoadService();
  void OpenOverlay();
  void HandleOverlayClosed();
  void OptOutRemotely();
  void HandleRemoteAnswer(engine::WebTransfer& transfer);
  void HandleRemoteResult(bool success);
  void HandleResult(IOptOutable& adapter, bool success);
  void CountDown();
  void ShowFailure();

  std::vector<ILocalOptOutable*> local;  // owned by ZMAnalytics, which outlives this controller
  std::vector<IRemoteOptOutable*> remote;
  std::size_t awaited = 0;  // how many results of the running attempt are missing
  bool analyticsEnabled = true;
  bool canLoadService = false, hasCountryRequirements = false, serviceLoaded = false;
  engine::Ref<ZMAnalyticsPrivacyOverlay> overlay;
  bool multiTouchEnabled = true;  // the setting before the overlay was opened
};

}  // namespace Inkleaf
