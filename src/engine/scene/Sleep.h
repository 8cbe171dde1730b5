#pragma once

namespace engine {

/// Advances Time::Real by this many seconds at once, without a frame, as happens while the application is in the
/// background.
void Sleep(double seconds);

}  // namespace engine
