#pragma once

namespace engine {

/// Gives the application's colours their names, which stand in assets/colors.json.
void ReadPalette();

}  // namespace engine
