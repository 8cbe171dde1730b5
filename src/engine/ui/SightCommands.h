#pragma once

namespace engine {

/// Gives scripts the commands for what is on the screen: see, text.
void AddSightCommands();

}  // namespace engine
