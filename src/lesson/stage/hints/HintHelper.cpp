#include "lesson/stage/hints/HintHelper.h"

#include "common/effects/EffectPlayer.h"
#include "engine/scene/World.h"

#include <array>

namespace ZM::LK::Core {
namespace {

using Inkleaf::EffectPlayer;

struct TapHints : engine::Component {
  struct Slot {
    engine::Ref<EffectPlayer> effect;  // destroyed together with its parent
    bool taken = false;

    bool Exists() const { return effect && !effect->IsDestroyed(); }
    bool InUse() const { return taken && Exists(); }
  };
  std::array<Slot, HintHelper::EFFECT_LIMIT> slots;

  /// Effects whose parent was hidden begin when the parent is shown.
  void OnFrame() override {
    for (const Slot& slot : slots) {
      if (slot.InUse() && !slot.effect->IsPlaying()) slot.effect->Play(0);
    }
  }
};
TapHints& TheHints() { return engine::World::Get().Persistent<TapHints>("HintHelper"); }

}  // namespace

bool HintHelper::ShowTapHintAt(glm::vec3 position, engine::SceneObject* parent, int& id) {
  TapHints& hints = TheHints();
  const auto free = std::ranges::find(hints.slots, false, &TapHints::Slot::InUse);
  id = free == hints.slots.end() ? -1 : static_cast<int>(free - hints.slots.begin());
  if (id < 0) return false;
  if (!free->Exists()) free->effect = &engine::Make<EffectPlayer>("Hint/HintTapEffect", &hints.Object());
  free->taken = true;
  EffectPlayer& effect = *free->effect;
  effect.Object().SetParent(parent ? parent : &hints.Object());
  effect.GetTransform().SetPosition({position.x, position.y, 0});
  effect.Play(0);
  return true;
}

void HintHelper::StopTapHint(int id) {
  if (id < 0 || id >= EFFECT_LIMIT || !engine::World::IsRunning()) return;
  TapHints::Slot& slot = TheHints().slots[id];
  slot.taken = false;
  if (!slot.Exists()) return;
  slot.effect->Stop();
  slot.effect->Object().SetParent(&TheHints().Object());
}

}  // namespace ZM::LK::Core
