#include "engine/tween/Tweens.h"

#include "engine/scene/World.h"

namespace engine {

Tweens::Tweens() {
  World::Get().AddToPhase(Phase::Tweens, this, [this] { Step(); });
}

Tweens& Tweens::Get() { return World::Get().Part<Tweens>(); }

double Tweens::Clock(bool unscaled) { return unscaled ? Time::UnscaledNow() : Time::Now(); }

void Tweens::Add(std::unique_ptr<Motion> motion) {
  motion->seen = Clock(motion->unscaled);
  running.push_back(std::move(motion));
}

std::unique_ptr<Motion> Tweens::Take(const Motion& motion) {
  for (std::size_t i = running.size(); i-- > 0;) {
    if (running[i].get() == &motion) return std::move(running[i]);
  }
  return nullptr;
}

void Tweens::Release(const Owner& target, bool complete) {
  // Doesn't include tweens that are started by callbacks in this loop.
  for (std::size_t i = 0, count = running.size(); i < count; ++i) {
    Motion* motion = running[i].get();
    if (motion && !motion->ended && motion->Moves(target)) motion->Release(target, complete);
  }
}

bool Tweens::IsPlayingOn(const Owner& target) const {
  for (const auto& motion : running) {
    if (motion && !motion->ended && !motion->paused && !motion->done && motion->IsAlive() && motion->Moves(target))
      return true;
  }
  return false;
}

void Tweens::Step() {
  const double game = Clock(false), unscaled = Clock(true);
  for (std::size_t i = 0, count = running.size(); i < count; ++i) {
    Motion* motion = running[i].get();
    if (!motion || motion->ended) continue;
    if (!motion->IsAlive()) {
      motion->End();
      continue;
    }
    const double now = motion->unscaled ? unscaled : game;
    const double passed = now - std::exchange(motion->seen, now);
    if (motion->paused || motion->done || motion->IsAsleep()) continue;
    motion->GoTo(motion->at + passed);
  }
  Sweep();
}

void Tweens::Sweep() {
  // Destroying a callback may end further tweens, so finished tweens are destroyed last.
  std::vector<std::unique_ptr<Motion>> over;
  std::size_t kept = 0;
  for (std::unique_ptr<Motion>& motion : running) {
    if (!motion) continue;
    if (motion->ended) {
      over.push_back(std::move(motion));
    } else {
      std::swap(running[kept++], motion);
    }
  }
  running.resize(kept);
}

}  // namespace engine
