#pragma once

namespace engine {

/// Gives scripts the words for what fingers do, and for taking pictures: tap, hold, drag, pinch, type, shot.
void AddTouchCommands();

}  // namespace engine
