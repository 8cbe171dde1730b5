#pragma once

namespace engine {

/// Gives scripts the commands for what fingers do, and for taking pictures: tap, hold, drag, pinch, type, shot.
void AddTouchCommands();

}  // namespace engine
