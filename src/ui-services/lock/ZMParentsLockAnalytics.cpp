/*
 * Sends the lock's events through the framework's analytics manager. Each constant joins a service
 * to four event names, and the Trigger methods go through Send, which adds that service.
 */
#include "ui-services/lock/ZMParentsLockAnalytics.h"

namespace Inkleaf {

using Events = ZMParentsLockAnalytics;

const Events Events::Global{Service::EngineAnalytics, "Lock_Show", "Lock_Success", "Lock_Fail", "Lock_Close"};
const Events Events::CnEasy{Service::SensorsData, "ParentLockE_Open", "ParentLockE_Pass", "ParentLockE_Failed",
                            "ParentLockE_Close"};
const Events Events::CnHard{Service::SensorsData, "ParentLockH_Open", "ParentLockH_Pass", "ParentLockH_Failed",
                            "ParentLockH_Close"};

void Events::Send(const char* name, const ZM::Base::IZMBaseAnalyticsProxy::Parameters& parameters) const {
  ZM::Base::ZMBaseAnalyticsProxyManager::Instance().LogEvent(service, name, parameters);
}

void Events::TriggerAnalyticsAccessEvent(const std::string& accessPoint) const {
  // The event name is fixed here, so it does not depend on the constant it is called on. An empty
  // access point sends nothing.
  if (!accessPoint.empty()) Send("ParentLockE_Access", {{"ParentsLockE_OpenAccessPoint", accessPoint}});
}

void Events::TriggerAnalyticsFailedEvent(unsigned times) const {
  // Counts are sent as ranges: 3 gives "1-3", 4 gives "4-6", and 10 gives "10+".
  const char* level = times == 0 ? "0" : times <= 3 ? "1-3" : times <= 6 ? "4-6" : times <= 9 ? "7-9" : "10+";
  Send(ParentsLockFail, {{"ParentsLockE_FailedTime", level}});
}

}  // namespace Inkleaf
