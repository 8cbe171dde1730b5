#include "engine/ui/Layouts.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "engine/ui/Rectangle.h"

namespace engine {

Layouts::Layouts() {
  // What was made between frames has its place before it starts.
  World::Get().AddToPhase(Phase::Input, this, [this] {
    if (settled != round) Settle();
  });
  World::Get().AddToPhase(Phase::Layout, this, [this] { Settle(); });
}

Layouts& Layouts::Instance() { return World::Get().Part<Layouts>(); }

void Layouts::Settle() {
  constexpr int kPatience = 4;  // for those who change sizes because a size has changed
  Changed();
  for (int pass = 0; pass < kPatience && settled != round; ++pass) {
    settled = round;
    for (std::size_t i = 0; i < running.size(); ++i) {
      if (!running[i]->IsDestroyed()) running[i]->Settle();
    }
    for (std::size_t i = 0; i < running.size(); ++i) {
      Rectangle& rectangle = *running[i];
      if (rectangle.told == rectangle.actual || rectangle.IsDestroyed()) continue;
      rectangle.told = rectangle.actual;
      const auto components = rectangle.Object().Components();
      for (std::size_t k = 0; k < components.size(); ++k) {
        Component& component = *rectangle.Object().Components()[k];
        if (!Has(component.Class().calls, Calls::RectChanged) || !component.IsRunning()) continue;
        Guarded(&component, [&] { component.OnRectChanged(); });
      }
    }
  }
}

void Layouts::Add(Rectangle& rectangle) { running.push_back(&rectangle); }
void Layouts::Remove(Rectangle& rectangle) { std::erase(running, &rectangle); }

}  // namespace engine
