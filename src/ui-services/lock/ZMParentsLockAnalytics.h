#pragma once

#include "framework/proxies/ZMBaseAnalyticsProxyManager.h"

namespace Inkleaf {

/// The events that a lock counts, and the service that hears them. Without that service they are dropped.
struct ZMParentsLockAnalytics {
  using Service = ZM::Base::IZMBaseAnalyticsProxy::Service;

  Service service;
  const char *ParentsLockShow, *ParentsLockSuccess, *ParentsLockFail, *ParentsLockClose;

  void TriggerAnalyticsShowEvent() const { Send(ParentsLockShow); }
  void TriggerAnalyticsPassEvent() const { Send(ParentsLockSuccess); }
  void TriggerAnalyticsFailedEvent() const { Send(ParentsLockFail); }
  void TriggerAnalyticsCloseEvent() const { Send(ParentsLockClose); }

  // The slider's lock tells more: where it was opened, and how often a child has pulled it past the middle.
  void TriggerAnalyticsAccessEvent(const std::string& accessPoint) const;
  void TriggerAnalyticsFailedEvent(unsigned times) const;

  static const ZMParentsLockAnalytics Global, CnEasy, CnHard;

 private:
  void Send(const char* name, const ZM::Base::IZMBaseAnalyticsProxy::Parameters& parameters = {}) const;
};

}  // namespace Inkleaf
