#include "lesson/strokes/CharacterEffectLoader.h"

#include "engine/scene/World.h"

namespace ZM::LK::SVGCharacter {

engine::Asset<CharacterEffectLoader> CharacterEffectLoader::Load(bool reload) {
  auto& config = engine::World::Get().Part<engine::Asset<CharacterEffectLoader>>();
  if (!config || reload)
    config = engine::Resources::Load<CharacterEffectLoader>("CharacterAssets/CharacterEffectLoader");
  return config;
}

CharacterEffect CharacterEffectLoader::GetCharacterEffect(CharacterEffectType type) {
  const std::vector<CharacterEffect>& all = Load()->CharacterEffectList;
  const auto found = std::ranges::find(all, type, &CharacterEffect::EffectType);
  return found != all.end() ? *found : CharacterEffect();
}

}  // namespace ZM::LK::SVGCharacter
