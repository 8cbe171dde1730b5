#include "lesson/stage/hints/IdlePointer.h"

#include "engine/input/Touches.h"
#include "engine/run/Screen.h"
#include "engine/scene/Time.h"
#include "engine/ui/ScreenPlace.h"

namespace ZM::LK::Core {

constexpr double kDue[] = {16, 46};  // seconds

void IdlePointer::OnFrame() {
  if (!engine::Touches::All().empty() || !WaitsForChild()) return BeginAnew();
  const double before = std::exchange(waited, waited + engine::Time::Delta());
  if (std::ranges::none_of(kDue, [&](double due) { return before < due && due <= waited; })) return;
  if (pointer) pointer->SetActive(true);
  Remind();
}

bool IdlePointer::WaitsForChild() const {
  const auto pixel = engine::ScreenPlace::Of(Object(), GetTransform().Position());
  return pixel && engine::Box{{0, 0}, engine::Screen::Size()}.Contains(*pixel);
}

void IdlePointer::BeginAnew() {
  waited = 0;
  if (pointer) pointer->SetActive(false);
}

}  // namespace ZM::LK::Core
