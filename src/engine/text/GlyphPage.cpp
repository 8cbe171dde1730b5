#include "engine/text/GlyphPage.h"

#include "engine/text/ShapedText.h"

#include <pango/pangocairo.h>

#include <cmath>

namespace engine {
namespace {

constexpr int kSide = 2048;

std::shared_ptr<GlyphPage>& TheCurrent() {
  static std::shared_ptr<GlyphPage> page = std::make_shared<GlyphPage>();
  return page;
}

/// The same font at another size.
cairo_scaled_font_t* Zoomed(PangoFont* font, double zoom) {
  cairo_scaled_font_t* shaped = pango_cairo_font_get_scaled_font(PANGO_CAIRO_FONT(font));
  cairo_font_face_t* face = cairo_scaled_font_get_font_face(shaped);
  cairo_matrix_t size, place;
  cairo_scaled_font_get_font_matrix(shaped, &size);
  cairo_matrix_init_scale(&place, zoom, zoom);
  cairo_matrix_multiply(&size, &size, &place);
  cairo_matrix_init_identity(&place);
  cairo_font_options_t* options = cairo_font_options_create();
  cairo_scaled_font_get_font_options(shaped, options);
  cairo_scaled_font_t* zoomed = cairo_scaled_font_create(face, &size, &place, options);
  cairo_font_options_destroy(options);
  return zoomed;
}

}  // namespace

std::shared_ptr<GlyphPage> GlyphPage::Current() { return TheCurrent(); }

std::shared_ptr<GlyphPage> GlyphPage::Next() { return TheCurrent() = std::make_shared<GlyphPage>(); }

GlyphPage::GlyphPage()
    : texture(std::make_shared<Texture>(glm::ivec2(kSide), Texture::Format::Coverage)), pixels(texture) {
  const std::vector<std::uint8_t> filled(16, 255);
  const glm::ivec2 corner = Place({6, 6}) + 1;
  texture->Write(corner, {4, 4}, filled.data());
  solid = glm::vec2(corner + 2) / float(kSide);
}

std::size_t GlyphPage::Hash::operator()(const Key& key) const {
  const std::size_t font = reinterpret_cast<std::size_t>(key.font) >> 4;
  return (font * 31 + key.id) * 521 + key.pixels;
}

glm::ivec2 GlyphPage::Place(glm::ivec2 size) {
  for (Shelf& shelf : shelves) {
    if (size.y > shelf.height || size.y * 5 < shelf.height * 4 || shelf.used + size.x > kSide) continue;
    shelf.used += size.x;
    return {shelf.used - size.x, shelf.bottom};
  }
  const int bottom = shelves.empty() ? 0 : shelves.back().bottom + shelves.back().height;
  if (size.x > kSide || bottom + size.y > kSide) return {-1, -1};
  shelves.push_back({bottom, size.y, size.x});
  return {0, bottom};
}

const GlyphPage::Glyph* GlyphPage::Find(PangoFont* font, std::uint32_t id, int size) {
  const auto known = glyphs.find({font, id, size});
  if (known != glyphs.end()) return &known->second;

  cairo_scaled_font_t* scaled = Zoomed(font, double(size) / ShapedText::kFontPixels);
  cairo_glyph_t glyph{id, 0, 0};
  cairo_text_extents_t ink;
  cairo_scaled_font_glyph_extents(scaled, &glyph, 1, &ink);
  Glyph found;
  bool full = false;
  if (ink.width > 0 && ink.height > 0) {
    // A clear rim of one pixel lets the letter's edge fade out and keeps its neighbours away.
    const glm::ivec2 low(std::floor(ink.x_bearing) - 1, std::floor(ink.y_bearing) - 1);
    const glm::ivec2 high(std::ceil(ink.x_bearing + ink.width) + 1, std::ceil(ink.y_bearing + ink.height) + 1);
    const glm::ivec2 extent = high - low;
    const glm::ivec2 corner = Place(extent);
    full = corner.x < 0;
    if (!full) {
      cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_A8, extent.x, extent.y);
      cairo_t* cairo = cairo_create(surface);
      cairo_set_scaled_font(cairo, scaled);
      glyph.x = -low.x, glyph.y = -low.y;
      cairo_show_glyphs(cairo, &glyph, 1);
      cairo_destroy(cairo);
      cairo_surface_flush(surface);
      const int stride = cairo_image_surface_get_stride(surface);
      texture->Write(corner, extent, cairo_image_surface_get_data(surface) + (extent.y - 1) * stride, -stride);
      cairo_surface_destroy(surface);
      found.place = Box::At(glm::vec2(low.x, -high.y) / float(size), glm::vec2(extent) / float(size));
      found.uv = Box::At(glm::vec2(corner) / float(kSide), glm::vec2(extent) / float(kSide));
    }
  }
  cairo_scaled_font_destroy(scaled);
  return full ? nullptr : &glyphs.emplace(Key{font, id, size}, found).first->second;
}

}  // namespace engine
