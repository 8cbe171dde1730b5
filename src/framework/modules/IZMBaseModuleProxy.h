#pragma once

#include "engine/base/Owner.h"
#include "engine/fields/Describe.h"

#include <string>

namespace ZM::Base {

/// How the framework reaches a module: the account, the parents' centre, analytics and so on. The plainest module is
/// ready as soon as it is asked and never has a screen.
class IZMBaseModuleProxy : public engine::Owner {
 public:
  /// Its name in the framework, such as "ZMAccount", which its record in the runtime data has too.
  virtual std::string GetModuleKey() const = 0;

  /// Makes it ready. Calls ReportInitialized when it is, at once or later; until then the whole start waits.
  virtual void Initialize() { ReportInitialized(); }
  /// Lets it run. Calls ReportLaunched when it does.
  virtual void Launch() { ReportLaunched(); }

  // Modules share the screen. One that wants it publishes OnModuleScreenRequestEvent and waits for the answer, and each
  // tells with OnModuleOnScreenEvent when it comes and goes.
  virtual bool IsModuleOnScreen() const { return false; }
  virtual bool IsModuleInTheBackground() const { return false; }  // sent aside, waiting to come back
  /// Whether it agrees.
  virtual bool TryMoveModuleToScreen() { return false; }
  virtual bool TryMoveModuleToBackground() { return false; }

 protected:
  friend class ZMBaseModuleProxyManager;  // reports for one that has thrown
  void ReportInitialized();
  void ReportLaunched();
};
ENGINE_DESCRIBE(IZMBaseModuleProxy, (engine::Owner), ())

}  // namespace ZM::Base
