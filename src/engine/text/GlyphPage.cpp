/*
 * Draws glyphs with FreeType into a shared coverage texture and remembers where each one lies.
 * Find answers from its map or opens the font at the wanted size, renders the glyph, gets a
 * rectangle from Place and copies the pixels there. Nothing is ever removed from a page, so it
 * only fills up; Next then replaces the current page, while the old one lives on with those who
 * still hold it.
 */
#include "engine/text/GlyphPage.h"

#include "engine/text/ShapedText.h"

#include <cairo-ft.h>
#include <freetype/ftsynth.h>
#include <pango/pangocairo.h>

namespace engine {
namespace {

// The first page holds a lesson's letters and is quickly there when the application starts.
constexpr int kFirstSide = 1024, kSide = 2048;

std::shared_ptr<GlyphPage>& TheCurrent() {
  static std::shared_ptr<GlyphPage> page = std::make_shared<GlyphPage>(kFirstSide);
  return page;
}

/// A font at another size than that at which it was opened.
class ScaledFont {
 public:
  ScaledFont(PangoFont* font, double zoom) {
    cairo_scaled_font_t* opened = pango_cairo_font_get_scaled_font(PANGO_CAIRO_FONT(font));
    cairo_font_face_t* const family = cairo_scaled_font_get_font_face(opened);
    // Cairo's artificial bold isn't part of the FreeType face, so Draw has to thicken the outline
    // itself, before rendering.
    bold = cairo_ft_font_face_get_synthesize(family) & CAIRO_FT_SYNTHESIZE_BOLD;
    cairo_matrix_t size, place;
    cairo_scaled_font_get_font_matrix(opened, &size);
    cairo_matrix_init_scale(&place, zoom, zoom);
    cairo_matrix_multiply(&size, &size, &place);
    cairo_matrix_init_identity(&place);
    cairo_font_options_t* options = cairo_font_options_create();
    cairo_scaled_font_get_font_options(opened, options);
    scaled = cairo_scaled_font_create(family, &size, &place, options);
    cairo_font_options_destroy(options);
    face = cairo_ft_scaled_font_lock_face(scaled);
  }
  ~ScaledFont() {
    if (face) cairo_ft_scaled_font_unlock_face(scaled);
    cairo_scaled_font_destroy(scaled);
  }
  ScaledFont(const ScaledFont&) = delete;
  ScaledFont& operator=(const ScaledFont&) = delete;

  /// Returns null for a blank. The result is valid until the next call.
  FT_GlyphSlot Draw(std::uint32_t id) const {
    if (!face || FT_Load_Glyph(face, id, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0) return nullptr;
    if (bold) FT_GlyphSlot_Embolden(face->glyph);
    if (FT_Render_Glyph(face->glyph, FT_RENDER_MODE_NORMAL) != 0 || face->glyph->bitmap.rows == 0) return nullptr;
    return face->glyph;
  }

 private:
  cairo_scaled_font_t* scaled;
  FT_Face face;
  bool bold;
};

}  // namespace

std::shared_ptr<GlyphPage> GlyphPage::Current() { return TheCurrent(); }

std::shared_ptr<GlyphPage> GlyphPage::Next() { return TheCurrent() = std::make_shared<GlyphPage>(kSide); }

GlyphPage::GlyphPage(int side)
    : side(side), texture(std::make_shared<Texture>(glm::ivec2(side), Texture::Format::Coverage)) {
  // The first Place returns 0, 0, so the block covers texels 1 to 4 and `solid` is its middle at
  // 3, where smoothing reads opaque texels only.
  const std::vector<std::uint8_t> filled(16, 255);
  const glm::ivec2 corner = Place({6, 6}) + 1;
  texture->Write(corner, {4, 4}, filled.data());
  solid = glm::vec2(corner + 2) / float(side);
}

std::size_t GlyphPage::Hash::operator()(const Key& key) const {
  const std::size_t font = reinterpret_cast<std::size_t>(key.font) >> 4;
  return (font * 31 + key.id) * 521 + key.pixels;
}

// A shelf of height 40 takes heights from 32 to 40, so little space is wasted above a glyph; a
// height of 31 needs another shelf.
glm::ivec2 GlyphPage::Place(glm::ivec2 size) {
  for (Shelf& shelf : shelves) {
    if (size.y > shelf.height || size.y * 5 < shelf.height * 4 || shelf.used + size.x > side) continue;
    shelf.used += size.x;
    return {shelf.used - size.x, shelf.bottom};
  }
  const int bottom = shelves.empty() ? 0 : shelves.back().bottom + shelves.back().height;
  if (size.x > side || bottom + size.y > side) return {-1, -1};
  shelves.push_back({bottom, size.y, size.x});
  return {0, bottom};
}

const GlyphPage::Glyph* GlyphPage::Find(PangoFont* font, std::uint32_t id, int size) {
  // The key holds the bare font pointer, so a font must outlive its entries here; Keep in
  // ShapedText.cpp sees to that for shaped texts.
  const auto known = glyphs.find({font, id, size});
  if (known != glyphs.end()) return &known->second;

  // Uses FreeType directly, because Cairo would keep its own copies and take several times as long.
  const ScaledFont scaled(font, double(size) / ShapedText::kFontPixels);
  Glyph glyph;
  if (const FT_GlyphSlot drawn = scaled.Draw(id)) {
    const FT_Bitmap& bitmap = drawn->bitmap;
    // A transparent border of one pixel smooths the letter's edge and separates it from its neighbours.
    const glm::ivec2 ink(bitmap.width, bitmap.rows), extent = ink + 2;
    const glm::ivec2 corner = Place(extent);
    if (corner.x < 0) return nullptr;
    // FreeType's top row comes first, so copying starts at the last row and steps backwards.
    texture->Write(corner + 1, ink, bitmap.buffer + (ink.y - 1) * bitmap.pitch, -bitmap.pitch);
    // With left 2, top 30 and 20 rows, the bordered box begins at 1, 9.
    const glm::ivec2 low(drawn->bitmap_left - 1, drawn->bitmap_top - ink.y - 1);
    glyph.place = Box::At(glm::vec2(low) / float(size), glm::vec2(extent) / float(size));
    glyph.uv = Box::At(glm::vec2(corner) / float(side), glm::vec2(extent) / float(side));
  }
  // Blanks are stored too, so they aren't loaded again.
  return &glyphs.emplace(Key{font, id, size}, glyph).first->second;
}

}  // namespace engine
