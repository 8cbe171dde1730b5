#pragma once

#include "framework/proxies/ZMBaseAnalyticsProxyManager.h"

namespace Inkleaf {

/// The analytics events of one kind of lock, and the service to which they are sent.
struct ZMParentsLockAnalytics {
  using Service = ZM::Base::IZMBaseAnalyticsProxy::Service;

  Service service;
  const char *ParentsLockShow, *ParentsLockSuccess, *ParentsLockFail, *ParentsLockClose;

  void TriggerAnalyticsShowEvent() const { Send(ParentsLockShow); }
  void TriggerAnalyticsPassEvent() const { Send(ParentsLockSuccess); }
  void TriggerAnalyticsFailedEvent() const { Send(ParentsLockFail); }
  void TriggerAnalyticsCloseEvent() const { Send(ParentsLockClose); }

  // For the lock with the slider: where it was opened, and how often a child has moved the slider past the middle.
  void TriggerAnalyticsAccessEvent(const std::string& accessPoint) const;
  void TriggerAnalyticsFailedEvent(unsigned times) const;

  static const ZMParentsLockAnalytics Global, CnEasy, CnHard;

 private:
  void Send(const char* name, const ZM::Base::IZMBaseAnalyticsProxy::Parameters& parameters = {}) const;
};

}  // namespace Inkleaf
