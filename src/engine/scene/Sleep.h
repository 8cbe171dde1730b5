#pragma once

namespace engine {

/// Lets so many seconds of Time::Real go by at once and without a frame, as they do in the background.
void Sleep(double seconds);

}  // namespace engine
