#pragma once

namespace engine {

/// Gives the application's colours their names, which stand in assets/colors.json. Making one is enough:
/// World::Part<Palette>() does it once a run, before the first colour is read from a file.
struct Palette {
  Palette();
};

}  // namespace engine
