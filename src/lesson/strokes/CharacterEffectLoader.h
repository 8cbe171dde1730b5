#pragma once

#include "engine/assets/Template.h"
#include "engine/fields/Describe.h"

#include <string>
#include <vector>

namespace ZM::LK::SVGCharacter {

enum class CharacterEffectType {
  General01,
  Effect2,
  Effect3,
  Effect4,
  General02,
  General03,
  General04,
  General05,
  Effect5,
  Effect6,
  OnlyNotice,
  None = 99
};
ENGINE_DESCRIBE_ENUM(CharacterEffectType, General01, Effect2, Effect3, Effect4, General02, General03, General04,
                     General05, Effect5, Effect6, OnlyNotice, None)

/// The effects and icons around a stroke while it is written. Each of them may be missing.
struct CharacterEffect {
  CharacterEffectType EffectType{};
  engine::Asset<engine::Template> DragEffect, DragIcon;  // under the finger
  engine::Asset<engine::Template> EndEffect, EndIcon;    // at the stroke's end
  engine::Asset<engine::Template> NoticeIcon;            // runs ahead to show the way
  bool RotateDragIcon = false;
  std::string effectInfo;  // for authors
};
ENGINE_DESCRIBE(CharacterEffect, (),
                (EffectType, DragEffect, DragIcon, EndEffect, EndIcon, NoticeIcon, RotateDragIcon, effectInfo))

/// The table of these effects.
class CharacterEffectLoader : public engine::DataAsset {
 public:
  std::vector<CharacterEffect> CharacterEffectList;

  static engine::Asset<CharacterEffectLoader> Load(bool reload = false);
  /// Returns the first effect of this type, or an empty one.
  static CharacterEffect GetCharacterEffect(CharacterEffectType type);
};
ENGINE_DESCRIBE(CharacterEffectLoader, (engine::DataAsset), (CharacterEffectList))

}  // namespace ZM::LK::SVGCharacter
