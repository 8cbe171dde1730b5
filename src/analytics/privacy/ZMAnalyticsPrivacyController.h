#pragma once

#include "analytics/adapters/IOptOutable.h"
#include "engine/base/Ref.h"

namespace engine {
class WebTransfer;
}

namespace Inkleaf {

class ZMAnalyticsPrivacyOverlay;

/// Lets parents switch all counting off, for good: an entry of the parents' centre, its overlay, and the attempts.
class ZMAnalyticsPrivacyController : public engine::Owner {
 public:
  static constexpr auto ServiceName = "ZMAnalyticsPrivacy";
  static constexpr int ServiceOrder = 60;

  void Initialize(std::vector<ILocalOptOutable*> localOptOutSDKs, std::vector<IRemoteOptOutable*> remoteOptOutSDKs);
  /// Where opting out is offered. An earlier no now reaches the services that were enabled since.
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

  std::vector<ILocalOptOutable*> local;  // the module's own, which outlive this
  std::vector<IRemoteOptOutable*> remote;
  std::size_t awaited = 0;  // results of the attempt that runs
  bool analyticsEnabled = true;
  bool canLoadService = false, hasCountryRequirements = false, serviceLoaded = false;
  engine::Ref<ZMAnalyticsPrivacyOverlay> overlay;
  bool multiTouchEnabled = true;  // before the overlay
};

}  // namespace Inkleaf
