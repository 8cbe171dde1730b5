/*
 * Finds the dictionary and the drawings of wrong answers by their resource paths, the latter built
 * from the character itself.
 */
#include "lesson/language/CharacterAssets.h"

#include "engine/assets/Resources.h"

namespace ZM::LK::Core {

using engine::Asset;
using engine::Resources;
using engine::VectorPicture;

Asset<CharacterDictionary> CharacterDictionary::Instance() {
  return Resources::Load<CharacterDictionary>("CharacterAssets/CharacterDictionary");
}

// For 好 the resource is IG_Tex_Char_好_Line; the standard drawing ends in _Std instead.
Asset<VectorPicture> WrongAnswerCharacter::GetOutlineSvgAsset() const {
  return Resources::Load<VectorPicture>("CharacterAssets/SVGAssets/OutlineSvg/IG_Tex_Char_" + Word + "_Line");
}

Asset<VectorPicture> WrongAnswerCharacter::GetStandardSvgAsset() const {
  return Resources::Load<VectorPicture>("CharacterAssets/SVGAssets/StandardSvg/IG_Tex_Char_" + Word + "_Std");
}

}  // namespace ZM::LK::Core
