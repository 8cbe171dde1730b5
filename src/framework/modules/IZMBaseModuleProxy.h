#pragma once

#include "engine/base/Owner.h"
#include "engine/fields/Describe.h"

#include <string>

namespace ZM::Base {

/// The framework's interface to a module, such as the account, the parents' centre or analytics. By default a module
/// is initialised at once and never has a screen.
class IZMBaseModuleProxy : public engine::Owner {
 public:
  /// Its name in the framework, such as "ZMAccount". Its record in the runtime data has the same ModuleKey.
  virtual std::string GetModuleKey() const = 0;

  /// Initialises it. Must call ReportInitialized, at once or later; the whole start waits for it.
  virtual void Initialize() { ReportInitialized(); }
  /// Launches it. Must call ReportLaunched.
  virtual void Launch() { ReportLaunched(); }

  // Modules share the screen. To use it, a module publishes OnModuleScreenRequestEvent and waits for the answer. Each
  // module publishes OnModuleOnScreenEvent when it appears and disappears.
  virtual bool IsModuleOnScreen() const { return false; }
  virtual bool IsModuleInTheBackground() const { return false; }  // suspended, and will get the screen back
  /// Whether it allows another module to take the screen.
  virtual bool TryMoveModuleToScreen() { return false; }
  virtual bool TryMoveModuleToBackground() { return false; }

 protected:
  friend class ZMBaseModuleProxyManager;  // reports for a module that has thrown an exception
  void ReportInitialized();
  void ReportLaunched();
};
ENGINE_DESCRIBE(IZMBaseModuleProxy, (engine::Owner), ())

}  // namespace ZM::Base
