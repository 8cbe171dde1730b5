#include "app/schedule/ScrollBackgroundPane.h"

#include "engine/assets/Template.h"

namespace Inkleaf {

void ScrollBackgroundPane::SetPosition(float way) {
  if (tiles.empty()) tiles.push_back(tile);
  const float step = tile->Size().x - overlap, view = engine::Rectangle::Of(*this).Size().x;
  if (step <= 0) return;
  while (step * static_cast<float>(tiles.size() - 1) < view) tiles.emplace_back(&engine::Duplicate(*tile));

  const float strip = step * static_cast<float>(tiles.size());
  float home = (step - strip) / 2 - way * ratio;
  for (const auto& one : tiles) {
    const float laps = std::floor(((step + view) / 2 - home) / strip);
    const glm::vec2 place(home + laps * strip + (viewPortMove ? 0 : way), one->Offset().y);
    if (place != one->Offset()) one->SetOffset(place);
    home += step;
  }
}

}  // namespace Inkleaf
