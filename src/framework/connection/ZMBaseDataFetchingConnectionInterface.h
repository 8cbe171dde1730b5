#pragma once

#include "framework/connection/IConnectionInterface.h"

namespace ZM::Base {

/// Watches the fetch of the backend's configuration. A failed fetch is repeated in the background, or after asking the
/// user.
class ZMBaseDataFetchingConnectionInterface : public IConnectionInterface {
 public:
  static constexpr int MaxDataFetchingAttempts = 6;

  ZMBaseDataFetchingConnectionInterface();

  engine::Event<> OnDataFetchingStarted;  // the first one only
  engine::Event<> OnAllDataReceived;      // the modules have their records

  std::string TargetModuleKey() const override { return "ZMBase"; }
  int TryAgainPopupShowCount() const { return tryAgainPopupShowCount; }
  bool ReceivedData() const { return receivedData; }

 private:
  void HandleDataFetchStarted();
  void HandleDataFetchFailure(int code);
  void HandleDataFetched() { OnReadyToGoOnline(*this); }
  void HandleAllDataReceived();
  void HandleDataFetchNotAllowed();

  void RetryInBackground();
  void RequestTryAgainPopup(int code);
  void HandlePopupShown();
  void HandlePopupAnswer(bool tryAgain);
  void StopListening();
  void GiveUp(const std::string& reason);

  const bool showConnectionScreen;
  bool isTracking = false, receivedData = false;
  int backgroundAttempts = 0, tryAgainPopupShowCount = 0;
};

}  // namespace ZM::Base
