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

/// One blank. Positions count characters.
struct CharacterSpacingData {
  int index = 0;                 // in the text without its blanks
  int originIndex = 0;           // in the whole text
  std::string text{};            // what belongs there
  glm::vec3 center{0}, size{0};  // in the label's space
};

/// Shows a sentence or a syllable with blanks that are to be filled.
class CharacterSpacing : public engine::Component {
 public:
  engine::Ref<engine::Text> textMesh;  // left out: that of its object

  std::vector<CharacterSpacingData> dataList;  // from left to right

  /// Cuts these pieces out, a piece that is named twice at two places. One that isn't there is logged and left out.
  const std::vector<CharacterSpacingData>& SetText(const std::string& originText,
                                                   const std::vector<std::string>& insertStrArr,
                                                   bool isCharacterSpacing);
  /// For a text that is cut already. A blank is as wide as its characters, or else its letters.
  void SetData(std::string text, std::vector<CharacterSpacingData> blanks, bool isCharacterSpacing);
};
ENGINE_DESCRIBE(CharacterSpacing, (engine::Component), (textMesh))

}  // namespace Inkleaf
