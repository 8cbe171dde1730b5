/*
 * Draws an SVG document with librsvg on a Cairo surface and cuts the visible part out as a
 * texture. The page's corner and size choose the region, its pixels the resolution. Cairo's rows
 * run from the top, so they are turned over while they are copied, and the area is counted from
 * the bottom to match.
 */
#include "engine/drawing/SvgPixels.h"

#include <fmt/format.h>
#include <librsvg/rsvg.h>

#include <algorithm>
#include <cstring>
#include <stdexcept>
#include <vector>

namespace engine {
namespace {

template <class T, void (*Free)(T*)>
struct Deleter {
  void operator()(T* object) const { Free(object); }
};
// g_object_unref takes an untyped pointer, so it doesn't fit the template's signature directly.
void FreeHandle(RsvgHandle* handle) { g_object_unref(handle); }

}  // namespace

SvgPixels DrawSvgPixels(std::string_view text, const SvgPage& page, const std::string& part) {
  const glm::ivec2 size = page.pixels;
  GError* error = nullptr;
  // Copies the message before the error that owns it is freed.
  const auto failed = [&error] {
    const std::string reason = error ? error->message : "nothing can be drawn";
    g_clear_error(&error);
    return std::runtime_error(reason);
  };
  // The document gets no base address, so that it can't load other files.
  const std::unique_ptr<RsvgHandle, Deleter<RsvgHandle, FreeHandle>> handle(
      rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(text.data()), text.size(), &error));
  if (!handle) throw failed();
  // The same 96 units to an inch that ParseSvgLength uses.
  rsvg_handle_set_dpi(handle.get(), 96);

  const std::unique_ptr<cairo_surface_t, Deleter<cairo_surface_t, cairo_surface_destroy>> surface(
      cairo_image_surface_create(CAIRO_FORMAT_ARGB32, size.x, size.y));
  const std::unique_ptr<cairo_t, Deleter<cairo_t, cairo_destroy>> cairo(cairo_create(surface.get()));
  // Cairo applies the later call to the coordinates first. For a page that starts at 50 and shows
  // 200 units on 400 pixels, x = 60 becomes 10 and then pixel 20.
  cairo_scale(cairo.get(), size.x / page.size.x, size.y / page.size.y);
  cairo_translate(cairo.get(), -page.corner.x, -page.corner.y);
  const RsvgRectangle view{0, 0, page.size.x, page.size.y};
  const std::string layer = "#" + part;
  if (!rsvg_handle_render_layer(handle.get(), cairo.get(), part.empty() ? nullptr : layer.c_str(), &view, &error)) {
    throw failed();
  }
  // Cairo requires this before its pixels are read directly.
  cairo_surface_flush(surface.get());

  const std::uint8_t* data = cairo_image_surface_get_data(surface.get());
  const int stride = cairo_image_surface_get_stride(surface.get());
  if (!data) throw failed();
  const auto pixel = [&](int x, int y) {
    std::uint32_t argb;
    // A pixel is one 32-bit number with alpha in its top byte, whatever the byte order of the
    // machine. Rows are `stride` bytes apart, which can be more than their pixels need.
    std::memcpy(&argb, data + std::ptrdiff_t(y) * stride + x * 4, 4);
    return argb;
  };
  // They start the wrong way round, so that the first visible pixel sets both. `max` lies one past
  // the last pixel.
  glm::ivec2 min = size, max(0);  // from the top
  for (int y = 0; y < size.y; ++y) {
    for (int x = 0; x < size.x; ++x) {
      if (pixel(x, y) >> 24) min = glm::min(min, {x, y}), max = glm::max(max, {x + 1, y + 1});
    }
  }
  // An empty drawing keeps one transparent pixel, so that the texture has a size.
  if (min.x >= max.x) min = {0, 0}, max = {1, 1};

  const glm::ivec2 extent = max - min;
  std::vector<std::uint8_t> bytes(std::size_t(extent.x) * extent.y * 4);
  std::uint8_t* to = bytes.data();
  for (int y = max.y - 1; y >= min.y; --y) {
    for (int x = min.x; x < max.x; ++x, to += 4) {
      const std::uint32_t argb = pixel(x, y);
      to[0] = argb >> 16, to[1] = argb >> 8, to[2] = argb, to[3] = argb >> 24;
    }
  }
  SvgPixels pixels{std::make_shared<Texture>(extent, Texture::Format::Rgba, Texture::Alpha::Premultiplied), {}};
  pixels.texture->SetBytes(bytes);
  pixels.texture->filter = Texture::Filter::Smooth;
  const glm::vec2 whole(size);
  // In an image 100 pixels high, content in rows 20 to 29 reaches from 0.7 to 0.8.
  pixels.area = {{min.x / whole.x, 1 - max.y / whole.y}, {max.x / whole.x, 1 - min.y / whole.y}};
  return pixels;
}

}  // namespace engine
