#pragma once

#include "framework/events/ZMBaseEventBase.h"
#include "framework/proxies/ZMGameSettingsProxySetting.h"

#include <string>

// The state of the modules. A module key is a module's name in the framework, such as "ZMAccount".

namespace ZM::Base {

// Published by each module: (module key).
struct OnModuleInitializedEvent : ZMBaseEventBase<std::string> {};
struct OnModuleLaunchedEvent : ZMBaseEventBase<std::string> {};

// Published by the framework's root.
struct OnAllModulesInitializedEvent : ZMBaseEventBase<> {};
struct OnUtilitiesAndModulesLaunchStartingEvent : ZMBaseEventBase<> {};
struct OnUtilitiesAndModulesLaunchedEvent : ZMBaseEventBase<> {};

/// A module's screen was shown or hidden: (module key, on screen).
struct OnModuleOnScreenEvent : ZMBaseEventBase<std::string, bool> {};
/// A module requests the screen: (module key). The module proxy manager answers with one of the next two.
struct OnModuleScreenRequestEvent : ZMBaseEventBase<std::string> {};
struct OnModuleScreenGrantedEvent : ZMBaseEventBase<std::string> {};
struct OnModuleScreenDeniedEvent : ZMBaseEventBase<std::string> {};

/// Test mode was switched: (it is enabled now).
struct OnTestModeToggledEvent : ZMBaseEventBase<bool> {};
struct OnTestModeHiddenEvent : ZMBaseEventBase<> {};

// Turn a setting off temporarily, and restore the parents' choice.
struct OnGameSettingShouldEnable : ZMBaseEventBase<ZMGameSettingsProxySetting> {};
struct OnGameSettingShouldDisable : ZMBaseEventBase<ZMGameSettingsProxySetting> {};

}  // namespace ZM::Base
