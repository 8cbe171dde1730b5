#include "engine/ui/Layouts.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "engine/ui/Rectangle.h"

namespace engine {

Layouts::Layouts() {
  // Objects that were created between frames get their layout before their first callback in the frame.
  World::Get().AddToPhase(Phase::Input, this, [this] {
    if (settled != changedIn) Settle();
  });
  World::Get().AddToPhase(Phase::Layout, this, [this] { Settle(); });
}

Layouts& Layouts::Instance() { return World::Get().Part<Layouts>(); }

void Layouts::Changed(const SceneObject& object) {
  changedIn = ++round;
  // The sizes of its parents may depend on it.
  for (const SceneObject* at = &object; at; at = at->Parent()) {
    if (const Rectangle* rectangle = at->Get<Rectangle>()) rectangle->stale = true;
  }
}

void Layouts::FindUnmentionedChanges() {
  constexpr std::size_t kPatrolled = 256;
  for (const Rectangle* rectangle : watched) {
    rectangle->watched = false;
    rectangle->NoticeChanges();
  }
  watched.clear();
  for (std::size_t i = 0; i < std::min(kPatrolled, running.size()); ++i) {
    running[++patrol % running.size()]->NoticeChanges();
  }
}

void Layouts::Settle() {
  constexpr int kPatience = 4;  // repetitions, for callbacks that change sizes when a size has changed
  settling = true;
  ++round;
  FindUnmentionedChanges();
  for (int pass = 0; pass < kPatience && settled != changedIn; ++pass) {
    settled = changedIn;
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
  settling = false;
  ++round;  // so that the next read of each rectangle marks it as watched
}

void Layouts::Add(Rectangle& rectangle) {
  running.push_back(&rectangle);
  rectangle.keeper = this;
}
void Layouts::Remove(Rectangle& rectangle) {
  std::erase(running, &rectangle);
  if (std::exchange(rectangle.watched, false)) std::erase(watched, &rectangle);
  rectangle.keeper = nullptr;
}

}  // namespace engine
