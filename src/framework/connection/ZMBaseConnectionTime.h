#pragma once

#include "engine/base/Owner.h"

namespace ZM::Base {

/// How long the start of the connection takes, in whole seconds of real time.
class ZMBaseConnectionTime : public engine::Owner {
 public:
  static ZMBaseConnectionTime& Instance();

  int ConnectionDuration() const;
  int BackendDataFetchingDuration() const { return backendDataFetchingDuration; }
  int TimeSinceBackendDataReceived() const { return ConnectionDuration() - backendDataFetchingDuration; }

  void StartTrackingConnection();  // goes on where it was stopped
  void StopTrackingConnection();
  void HandleOnBackendDataFetched() { backendDataFetchingDuration = ConnectionDuration(); }

 private:
  double Elapsed() const;

  bool isRunning = false;
  double startedAt = 0, before = 0;
  int backendDataFetchingDuration = 0;
};

}  // namespace ZM::Base
