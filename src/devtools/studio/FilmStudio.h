#pragma once

#include "engine/loop/RunOptions.h"

namespace Inkleaf::FilmStudio {

constexpr int kRate = 25;  // pictures a second

/// Plays the timeline on the root object of a template in content/films/, and writes the frames to the standard output
/// as raw RGBA pictures with the lowest row first. tools/make-films encodes them. Throws if the template has faults.
void Shoot(const engine::RunOptions& options);

}  // namespace Inkleaf::FilmStudio
