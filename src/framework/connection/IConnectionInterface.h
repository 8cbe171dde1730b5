#pragma once

#include "engine/base/Event.h"

#include <string>

namespace ZM::Base {

struct ConnectionPopupConfig {
  std::string Message;
  std::string Watermark;  // a small text for customer support
  std::string PopupReason;
};

struct TryAgainConnectionPopupConfig : ConnectionPopupConfig {
  engine::Callback<bool> TryAgainCallback;  // false: the user gives up
  engine::Callback<> PopupShownCallback;
  std::string CancelButtonText;
};

/// How a module takes part in the start: it registers this with the connection manager and says once whether it is
/// online, by one of the first two events.
class IConnectionInterface : public engine::Owner {
 public:
  engine::Event<IConnectionInterface&> OnReadyToGoOnline;
  engine::Event<IConnectionInterface&, const std::string&> OnFailedToConnectOnline;  // the reason

  engine::Event<IConnectionInterface&, const TryAgainConnectionPopupConfig&> OnTryAgainPopupRequested;

  // For analytics: an error, and the name of an event with the time since the backend's data arrived.
  engine::Event<const std::string&> OnConnectionErrorOccurred;
  engine::Event<const std::string&> OnConnectionDurationAfterBackendDataEventRequested;

  virtual std::string TargetModuleKey() const = 0;
};

}  // namespace ZM::Base
