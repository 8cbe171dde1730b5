#include "lesson/stage/hints/HintHelper.h"

#include "common/effects/EffectPlayer.h"
#include "engine/scene/World.h"

#include <array>

namespace ZM::LK::Core {
namespace {

using Inkleaf::EffectPlayer;

struct TapHints : engine::Component {
  std::array<engine::Ref<EffectPlayer>, HintHelper::EFFECT_LIMIT> effects;  // they go with a parent that goes
};
TapHints& TheHints() { return engine::World::Get().Persistent<TapHints>("HintHelper"); }

}  // namespace

bool HintHelper::ShowTapHintAt(glm::vec3 position, engine::SceneObject* parent, int& id) {
  TapHints& hints = TheHints();
  const auto free = std::ranges::find_if(
      hints.effects, [](const auto& effect) { return !effect || effect->IsDestroyed() || !effect->IsPlaying(); });
  id = free == hints.effects.end() ? -1 : static_cast<int>(free - hints.effects.begin());
  if (id < 0) return false;
  engine::Ref<EffectPlayer>& effect = *free;
  if (!effect || effect->IsDestroyed()) effect = &engine::Make<EffectPlayer>("Hint/HintTapEffect", &hints.Object());
  effect->Object().SetParent(parent ? parent : &hints.Object());
  effect->GetTransform().SetPosition({position.x, position.y, 0});
  effect->Play(0);
  return true;
}

void HintHelper::StopTapHint(int id) {
  if (id < 0 || id >= EFFECT_LIMIT || !engine::World::IsRunning()) return;
  const engine::Ref<EffectPlayer>& effect = TheHints().effects[id];
  if (!effect || effect->IsDestroyed()) return;
  effect->Stop();
  effect->Object().SetParent(&TheHints().Object());
}

}  // namespace ZM::LK::Core
