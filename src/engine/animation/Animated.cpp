#include "engine/animation/Animated.h"

#include "engine/base/Log.h"
#include "engine/fields/WiredEvent.h"
#include "engine/scene/World.h"

namespace engine {

/// All animated components of a run, in the order of their creation.
class Animations : public Owner {
 public:
  Animations() {
    World::Get().AddToPhase(Phase::Animations, this, [this] { Step(); });
  }
  void Add(Animated& one) { all.emplace_back(&one); }

 private:
  void Step() {
    const float seconds = Time::Delta();
    for (std::size_t i = 0, count = all.size(); i < count; ++i) {
      Animated* one = all[i].Get();
      if (!one || !one->IsRunning()) continue;
      Guarded(one, [&] { one->Animate(seconds); });
    }
    std::erase_if(all, [](const Ref<Animated>& one) { return !one; });
  }

  std::vector<Ref<Animated>> all;
};

void Animated::OnCreated() { World::Get().Part<Animations>().Add(*this); }

void Animated::Call(const std::string& operation, const WiredValue& with) {
  WiredCall call;
  call.with = with;
  if (!call.Aim(Object(), operation)) return log::Warning("{}: nothing here can {}", Label(), operation);
  call.Make();
}

}  // namespace engine
