#pragma once

#include "engine/stage/Graphic.h"
#include "engine/tween/Tween.h"
#include "lesson/language/Character.h"

namespace Inkleaf {

/// A cell that shows a character pale or black.
class CharacterGridItem : public engine::Component {
 public:
  engine::Ref<engine::Graphic> CharacterSvg;
  ZM::LK::Core::Character TheCharacter;

  void SetCharacter(ZM::LK::Core::Character character) { TheCharacter = std::move(character); }
  virtual void ShowOff(bool tween) { Show(30 / 255.f, tween); }
  /// With the tween, the character is also said aloud.
  virtual void ShowOn(bool tween) {
    if (tween) TheCharacter.PlaySound();
    Show(1, tween);
  }

 private:
  void Show(float alpha, bool tween) {
    fading.Kill();
    fading = engine::Tween::Tint(*CharacterSvg, {0, 0, 0, alpha}, 0.5);
    if (!tween) fading.Complete();
  }

  engine::Tween fading;
};
ENGINE_DESCRIBE(CharacterGridItem, (engine::Component), (CharacterSvg, TheCharacter, ShowOff, ShowOn))

}  // namespace Inkleaf
