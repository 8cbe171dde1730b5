#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <glm/vec3.hpp>

#include <string>
#include <vector>

namespace engine {
class Text;
}

namespace Inkleaf {

/// One blank. Positions are counted in characters.
struct CharacterSpacingData {
  int index = 0;                 // in the text without its blanks
  int originIndex = 0;           // in the whole text
  std::string text{};            // the right text
  glm::vec3 center{0}, size{0};  // in the label's coordinates
};

/// Shows a sentence or a syllable with blanks to fill.
class CharacterSpacing : public engine::Component {
 public:
  engine::Ref<engine::Text> textMesh;  // default: the one on its object

  std::vector<CharacterSpacingData> dataList;  // from left to right

  /// Replaces these pieces with blanks; a piece that is listed twice is replaced at two positions. Pieces that don't
  /// occur are logged and ignored.
  const std::vector<CharacterSpacingData>& SetText(const std::string& originText,
                                                   const std::vector<std::string>& insertStrArr,
                                                   bool isCharacterSpacing);
  /// Shows a text from which the missing parts are already removed. A blank is as wide as its characters or letters.
  void SetData(std::string text, std::vector<CharacterSpacingData> blanks, bool isCharacterSpacing);
};
ENGINE_DESCRIBE(CharacterSpacing, (engine::Component), (textMesh))

}  // namespace Inkleaf
