/*
 * Registers the recording modules with the engine and builds runtime data in which the account,
 * updater and analytics sections are switched on.
 */
#include "framework/TestModules.h"

#include "engine/fields/RegisterClass.h"

namespace ZM::Base {

void RegisterTestModules() {
  engine::RegisterClasses<TestGame, EarlierUpdater, TestAccount, TestUpdater, TestAnalytics>();
}

ZMBaseRuntimeCoreData TestRuntimeData() {
  ZMBaseRuntimeCoreData data;
  data.accountInformationData.enabled = data.updaterInformationData.enabled = data.analyticsInformationData.enabled =
      true;
  return data;
}

}  // namespace ZM::Base
