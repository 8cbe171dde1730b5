#include "engine/ui/SafeArea.h"

#include "engine/run/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"

namespace engine {

void SafeArea::OnEnabled() {
  Screen::OnChanged().Add(this, &SafeArea::Fit);
  Fit();
}
void SafeArea::OnDisabled() { Screen::OnChanged().Remove(this, &SafeArea::Fit); }

void SafeArea::Fit() {
  const Canvas* canvas = Canvas::Of(Object());
  if (!canvas) return;
  const Box safe = Screen::SafeArea();
  const glm::vec2 low = safe.min / canvas->Scale(), high = (glm::vec2(Screen::Size()) - safe.max) / canvas->Scale();
  Rectangle& rectangle = Rectangle::Of(Object());
  rectangle.SetAnchor(Anchor::Stretch());
  rectangle.SetMargin({low, high});
}

}  // namespace engine
