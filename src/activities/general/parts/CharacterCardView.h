#pragma once

#include "lesson/language/Character.h"
#include "lesson/strokes/SVGCharacterCreator.h"

namespace engine {
class Text;
}

namespace ZM::LK::Lesson::DataInjecterNS {

/// A character drawn from its strokes, with its pinyin below. Both are optional.
class CharacterCardView : public engine::Component {
 public:
  engine::Ref<SVGCharacter::SVGCharacterCreator> svgCharacter;
  engine::Ref<engine::Text> pinyinText;
  Core::Character character;

  /// Finishes when the character is shown. Call Forget() if you don't wait for it.
  engine::Task<> SetData(Core::Character shown);
};
ENGINE_DESCRIBE(CharacterCardView, (engine::Component), (svgCharacter, pinyinText, character))

}  // namespace ZM::LK::Lesson::DataInjecterNS
