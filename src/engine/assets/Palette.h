#pragma once

namespace engine {

/// Reads the names of the application's colours from assets/colors.json.
void ReadPalette();

}  // namespace engine
