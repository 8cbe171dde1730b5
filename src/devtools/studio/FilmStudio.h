#pragma once

#include "engine/loop/RunOptions.h"

namespace Inkleaf::FilmStudio {

constexpr int kRate = 25;  // pictures a second

/// Plays the timeline on the top of a template of content/films/ and writes what is seen to the standard output, as
/// bare RGBA pictures with the lowest row first. tools/make-films encodes them. Throws where the template has mistakes.
void Shoot(const engine::RunOptions& options);

}  // namespace Inkleaf::FilmStudio
