#include "account/ZMAccountProxy.h"
#include "analytics/ZMAnalytics.h"
#include "content/settings/ZMGameStoreDataBroadcaster.h"
#include "engine/fields/RegisterClass.h"
#include "parents/centre/ZMMyCenter.h"
#include "parents/settings/ZMGameSettings.h"
#include "ui-services/permissions/ZMPermissionHandler.h"
#include "ui-services/updater/ZMUpdaterProxy.h"
#include "wechat/ZMWeChat.h"
#include "wechat/referral/ZMReferral2.h"

// All modules of the framework are in one list, because they are initialised and launched in this order. Only the
// parents' centre and analytics always come first.
void RegisterApp() {
  using namespace Inkleaf;
  engine::RegisterClasses<ZM::WeChat::ZMWeChat, ZMUpdaterProxy, ZMReferral2, ZMPermissionHandler, ZMMyCenter,
                          ZMGameSettings, ZMAnalytics, ZMGameStoreDataBroadcaster, ZM::Account::ZMAccountProxy>();
}
