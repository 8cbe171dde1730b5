#pragma once

#include "activities/general/parts/CharacterCardView.h"
#include "lesson/props/frames/SVGAnimatorBase.h"
#include "lesson/touch/TapChecker.h"

namespace Inkleaf {

/// A character with its pinyin, and a button that says it. All parts are optional.
class CharacterCard : public ZM::LK::Lesson::DataInjecterNS::CharacterCardView {
 public:
  engine::Ref<ZM::LK::Core::TapChecker> playSoundButton;
  engine::Ref<ZM::LK::Core::SVGAnimator> speaker;

  void Setup(const ZM::LK::Core::Character& shown);
  // Both return the length of the voice in seconds; 0 if it is already playing.
  float PlaySound();
  float PlayCharacterSound();  // the loudspeaker icon moves meanwhile

 private:
  void HandleOnPlaySoundButtonTap(const ZM::LK::Core::TapInfo&) { PlayCharacterSound(); }
  void RestSpeaker(int);
};
ENGINE_DESCRIBE(CharacterCard, (ZM::LK::Lesson::DataInjecterNS::CharacterCardView), (playSoundButton, speaker))

enum class CharacterCardType { CharacterCard, NewCharacterCard };
ENGINE_DESCRIBE_ENUM(CharacterCardType, CharacterCard, NewCharacterCard)

/// Creates a CharacterCard at its position.
class CharacterCardLoader : public engine::Component {
 public:
  static constexpr const char* RESOURCES_PATH = "CharacterAssets/CharacterCard";
  static constexpr const char* NewRESOURCES_PATH = "CharacterAssets/NewCharacterCard";

  CharacterCardType characterCardType = CharacterCardType::CharacterCard;

  /// Each call adds a card.
  CharacterCard& Setup(const ZM::LK::Core::Character& character);
};
ENGINE_DESCRIBE(CharacterCardLoader, (engine::Component), (characterCardType))

}  // namespace Inkleaf
