#pragma once

#include "engine/base/Box.h"
#include "engine/drawing/Texture.h"

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

extern "C" typedef struct _PangoFont PangoFont;

namespace engine {

/// A texture that letters are drawn into as texts need them. All texts share one, so they are drawn together;
/// when it is full, the next text begins a new one, and the old one goes with the last text that uses it.
class GlyphPage {
 public:
  static std::shared_ptr<GlyphPage> Current();
  /// Begins a new page.
  static std::shared_ptr<GlyphPage> Next();

  explicit GlyphPage(int side);

  struct Glyph {
    Box place;  // around the glyph's origin, in sizes of the text; empty for a blank
    Box uv;
  };
  /// Returns a glyph, and draws it first if it isn't on the page yet. Null if the page is full. `pixels` is the height
  /// of a text of this font at its own size.
  const Glyph* Find(PangoFont* font, std::uint32_t id, int pixels);

  /// The texture coordinate of an opaque spot, for drawing underlines.
  glm::vec2 Solid() const { return solid; }
  std::shared_ptr<const Texture> Pixels() const { return texture; }

 private:
  struct Key {
    PangoFont* font;
    std::uint32_t id;
    int pixels;
    bool operator==(const Key&) const = default;
  };
  struct Hash {
    std::size_t operator()(const Key& key) const;
  };
  struct Shelf {
    int bottom, height, used;
  };
  /// The corner of a free rectangle, or -1, -1.
  glm::ivec2 Place(glm::ivec2 size);

  const int side;
  std::shared_ptr<Texture> texture;
  std::unordered_map<Key, Glyph, Hash> glyphs;
  std::vector<Shelf> shelves;
  glm::vec2 solid{0};
};

}  // namespace engine
