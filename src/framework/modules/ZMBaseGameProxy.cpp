/*
 * Updates the on-screen flag before publishing the event, so that handlers asking IsModuleOnScreen
 * see the new value.
 */
#include "framework/modules/ZMBaseGameProxy.h"

#include "framework/events/ModuleEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"

namespace ZM::Base {

void ZMBaseGameProxy::SetOnScreen(bool on) {
  isModuleOnScreen = on;
  ZMBaseEventAggregator::GetEvent<OnModuleOnScreenEvent>().Publish(GetModuleKey(), on);
}

}  // namespace ZM::Base
