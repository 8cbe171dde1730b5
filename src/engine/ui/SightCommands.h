#pragma once

namespace engine {

/// The script commands that check the screen: see, text.
void AddSightCommands();

}  // namespace engine
