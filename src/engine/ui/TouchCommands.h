#pragma once

namespace engine {

/// The script commands for touches and pictures: tap, hold, drag, pinch, type, shot.
void AddTouchCommands();

}  // namespace engine
