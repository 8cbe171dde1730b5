#pragma once

#include "lesson/language/Character.h"
#include "lesson/strokes/SVGCharacterCreator.h"

namespace engine {
class Text;
}

namespace ZM::LK::Lesson::DataInjecterNS {

/// A character drawn from its strokes, with its reading below. Either may be missing.
class CharacterCardView : public engine::Component {
 public:
  engine::Ref<SVGCharacter::SVGCharacterCreator> svgCharacter;
  engine::Ref<engine::Text> pinyinText;
  Core::Character character;

  /// Ends when it is shown. Who needn't wait for that says Forget().
  engine::Task<> SetData(Core::Character shown);
};
ENGINE_DESCRIBE(CharacterCardView, (engine::Component), (svgCharacter, pinyinText, character))

}  // namespace ZM::LK::Lesson::DataInjecterNS
