/*
 * Announces a module's progress under its module key, so that listeners can tell which module has
 * been initialised or launched.
 */
#include "framework/modules/IZMBaseModuleProxy.h"

#include "framework/events/ModuleEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"

namespace ZM::Base {

void IZMBaseModuleProxy::ReportInitialized() {
  ZMBaseEventAggregator::GetEvent<OnModuleInitializedEvent>().Publish(GetModuleKey());
}
void IZMBaseModuleProxy::ReportLaunched() {
  ZMBaseEventAggregator::GetEvent<OnModuleLaunchedEvent>().Publish(GetModuleKey());
}

}  // namespace ZM::Base
