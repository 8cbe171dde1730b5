#pragma once

#include "framework/testmode/ZMConsole.h"

namespace ZM::Base {

/// The framework's commands for the developer console.
class ZMBaseConsoleCommands : public IZMConsoleCommands {
 public:
  std::vector<Command> Commands() const override;
};
ENGINE_DESCRIBE(ZMBaseConsoleCommands, (IZMConsoleCommands), ())

}  // namespace ZM::Base
