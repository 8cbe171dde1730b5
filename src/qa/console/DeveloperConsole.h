#pragma once

#include "framework/testmode/ZMConsole.h"
#include "qa/console/ZMZumoDebugConsole.h"

namespace ZM::Base {

/// The testers' console: a window with the log at the top of the screen, and a button for each console command of the
/// modules.
class DeveloperConsole : public IZMDeveloperConsole {
 public:
  void Load() override;
  void Unload() override;
  bool IsLoaded() const override { return static_cast<bool>(console); }
  bool IsVisible() const override { return console && console->IsVisible(); }
  bool IsMaximized() const override {
    return console && console->Docked() == ZMCommon::ZMZumoDebugConsole::Dock::Everywhere;
  }

 private:
  void AddCommands();

  engine::Ref<ZMCommon::ZMZumoDebugConsole> console;
  std::vector<std::unique_ptr<IZMConsoleCommands>> commands;
};
ENGINE_DESCRIBE(DeveloperConsole, (IZMDeveloperConsole), ())

}  // namespace ZM::Base
