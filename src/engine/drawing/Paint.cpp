#include "engine/drawing/Paint.h"

#include <algorithm>

namespace engine {

bool Paint::Opaque() const {
  if (kind == Kind::Plain) return color.a == 1;
  return std::ranges::all_of(stops, [](const Stop& stop) { return stop.color.a == 1; });
}

void Paint::Fade(float opacity) {
  color.a *= opacity;
  for (Stop& stop : stops) stop.color.a *= opacity;
}

}  // namespace engine
