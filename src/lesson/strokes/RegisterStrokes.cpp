#include "common/effects/EffectPlayer.h"
#include "engine/fields/RegisterClass.h"
#include "lesson/strokes/CharacterGridItem.h"
#include "lesson/strokes/CharacterWriting.h"
#include "lesson/strokes/CharacterWritingStroke.h"
#include "lesson/strokes/SVGCharacterCreator.h"
#include "lesson/strokes/SVGCharacterWriting.h"
#include "lesson/strokes/StrokeDecoration.h"

void RegisterStrokes() {
  using namespace ZM::LK::SVGCharacter;
  using namespace Inkleaf;
  engine::RegisterClasses<SVGCharacterData, StrokeShape, SVGCharacterCreator, CharacterEffectLoader, StrokeDecoration,
                          CharacterWritingStroke, SVGCharacterWriting>();
  engine::RegisterClasses<CharacterGridItem, WritingStroke, CharacterWriting>();
}
