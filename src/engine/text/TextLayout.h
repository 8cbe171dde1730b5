#pragma once

#include "engine/base/Box.h"
#include "engine/drawing/Mesh.h"
#include "engine/text/GlyphPage.h"
#include "engine/text/ShapedText.h"
#include "engine/text/TextStyle.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

/// One laid-out text. Positions count the characters that are shown: tags don't count, an inline sprite is one.
/// Boxes and points are in the text's own space, y up. Results are computed when they are first requested.
class TextLayout {
 public:
  struct Line {
    int first = 0, count = 0;  // including the line break at its end
    Box box;
    float baseline = 0;
  };

  TextLayout() = default;
  TextLayout(const TextLayout&) = delete;
  TextLayout& operator=(const TextLayout&) = delete;

  /// A text that differs in colours alone is not laid out again.
  void SetText(std::string_view source);
  void SetStyle(const TextStyle& newStyle);
  /// The area to fill; `pivot` is the point of it at 0, 0. A width of 0 means no limit.
  void SetArea(glm::vec2 newSize, glm::vec2 newPivot = glm::vec2(0.5f));

  const std::string& Source() const { return source; }
  const TextStyle& Style() const { return style; }
  const std::string& Shown() const { return markup.text; }
  int Length() const { return markup.length; }
  /// Where a character of the source is in the shown text.
  int ShownIndex(int sourceIndex) const { return markup.ShownIndex(sourceIndex); }

  /// The size without breaking lines, and the height when they are broken at a width. Even an empty text is a line
  /// high.
  glm::vec2 PreferredSize() const;
  float PreferredHeight(float width) const;
  /// The size of the letters, once they are fitted to the area.
  float FontSize() const { return Get().size; }
  const std::vector<Line>& Lines() const { return Get().lines; }

  Box CharacterBox(int character) const;
  /// One box for each line on which the characters are.
  std::vector<Box> Boxes(int first, int count) const;
  const std::vector<TextLink>& Links() const { return markup.links; }
  const TextLink* LinkAt(glm::vec2 point) const;
  const std::vector<TextSprite>& Sprites() const { return markup.sprites; }

  /// The caret is before a character, or after the last one. Its box has no width.
  Box CaretBox(int position) const;
  int CaretAt(glm::vec2 point) const;

  /// Cheap enough for every frame. Holds until the text or its style changes.
  void SetColors(int first, int count, Color color);
  void SetAlpha(int first, int count, float alpha);

  /// Returns the triangles to draw, with letters that are sharp at this many pixels per unit. Call it in each frame
  /// that draws the text, and before Letters(). The text is sharpest if 0, 0 is on a whole pixel.
  std::shared_ptr<const Mesh> Triangles(float pixelsPerUnit);
  /// The character that each group of four vertices belongs to, in ascending order.
  const std::vector<int>& Quads() const { return quads; }
  /// The texture for those triangles.
  std::shared_ptr<const Texture> Letters() const { return page ? page->Pixels() : nullptr; }

 private:
  struct Arrangement {
    std::shared_ptr<const ShapedText> shaped;
    float size = 0;
    std::vector<Line> lines;
  };

  const Arrangement& Get() const;
  std::shared_ptr<const ShapedText> Shaped(float fontSize, float width, bool breakWords = true) const;
  std::shared_ptr<const ShapedText> WithEllipsis(std::shared_ptr<const ShapedText> whole, float size) const;
  float FittingSize() const;
  /// Limits a range of characters to existing ones: returns the first, and the one after the last.
  std::pair<int, int> Range(int first, int count) const;
  Box CellOf(const ShapedText::Character& character) const;
  void Forget();
  void Recolor();
  void Paint(int first, int end);
  bool Draw(int pixels, float pixelsPerUnit);

  std::string source;
  TextStyle style;
  glm::vec2 area{0}, pivot{0.5f};
  Markup markup = Markup::Plain("");
  std::vector<std::uint32_t> colors;  // of each character

  mutable std::optional<Arrangement> arrangement;
  // Kept because layouts request several sizes before they choose one.
  mutable std::shared_ptr<const ShapedText> unbroken, broken;
  mutable float brokenWidth = 0;

  std::shared_ptr<GlyphPage> page;
  std::shared_ptr<Mesh> mesh = std::make_shared<Mesh>();
  int meshPixels = 0;  // the size for which the triangles were made; 0: not yet
  std::vector<int> quads;
};

}  // namespace engine
