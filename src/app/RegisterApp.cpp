#include "app/RegisterApp.h"

#include "account/ZMAccountProxy.h"
#include "analytics/ZMAnalytics.h"
#include "engine/fields/RegisterClass.h"
#include "parents/MyCenterSheet.h"
#include "parents/ZMGameSettings.h"
#include "parents/ZMMyCenter.h"
#include "ui-services/ZMParentsLockManager.h"
#include "ui-services/ZMUpdaterProxy.h"
#include "ui-services/permissions/ZMPermissionHandler.h"
#include "wechat/ZMReferral2.h"
#include "wechat/ZMWeChat.h"

namespace Inkleaf {

// The framework's modules stand in one list, since their order counts: it is that in which they initialise and launch,
// but for the parents' centre and analytics, which come first.
void RegisterModules() {
  engine::RegisterClasses<ZM::WeChat::ZMWeChat, ZMUpdaterProxy, ZMReferral2, ZMPermissionHandler, ZMMyCenter,
                          ZMGameSettings, ZMAnalytics, ZM::Account::ZMAccountProxy>();
  engine::RegisterClasses<ZMParentsLockManager, MyCenterSheet>();
}

void RegisterApp() {
  RegisterStart();
  RegisterNavigation();
  RegisterPopups();
  RegisterServices();
  RegisterSchedule();
  RegisterTasks();
  RegisterReport();
  RegisterOverlays();
}

}  // namespace Inkleaf
