/*
 * Keeps a texture's pixels in memory and records which parts changed, so that a renderer can
 * upload just those. A photo starts with only a Source, which Develop decodes when its bytes are
 * first needed. Methods that change pixels write to `bytes` and then call Touch, which stamps the
 * affected bands and strips with the new content number. ColumnsChangedSince compares these stamps
 * with a number that the caller saw earlier.
 */
#include "engine/drawing/Texture.h"

#include <fmt/format.h>
#include <glm/common.hpp>
#include <glm/vector_relational.hpp>

#include <algorithm>
#include <cstring>
#include <stdexcept>
#include <utility>

namespace engine {
namespace {

glm::ivec2 Checked(glm::ivec2 size) {
  if (size.x < 1 || size.y < 1 || size.x > Texture::kLargestSide || size.y > Texture::kLargestSide) {
    throw std::invalid_argument(
        fmt::format("Texture: sides of 1 to {} pixels expected, not {} by {}", Texture::kLargestSide, size.x, size.y));
  }
  return size;
}

}  // namespace

Texture::Texture(glm::ivec2 size, Format format, Alpha alpha) : size(Checked(size)), format(format), alpha(alpha) {
  bytes.resize(std::size_t(size.x) * Rows() * BytesPerPixel());
  // Rounded up: 100 rows need (100 + 31) / 32 = 4 bands, the last with 4 rows.
  bands.assign((size.y + kBandRows - 1) / kBandRows, content.Number());
  strips.assign((size.x + kBandRows - 1) / kBandRows, content.Number());
}

Texture::Texture(WithoutBytes, glm::ivec2 size)
    : size(Checked(size)), format(Format::Rgba), alpha(Alpha::Premultiplied) {}

Texture::Texture(glm::ivec2 size, Source source)
    : size(Checked(size)), format(Format::Rgba), alpha(Alpha::Straight), source(std::move(source)) {
  bands.assign((size.y + kBandRows - 1) / kBandRows, content.Number());
  strips.assign((size.x + kBandRows - 1) / kBandRows, content.Number());
}

void Texture::Develop() const {
  if (!source) return;
  // The source is emptied before it runs, so a photo is decoded at most once, here in full size.
  Texture pixels = std::exchange(source, nullptr)(1);
  if (pixels.size == size) bytes = std::move(pixels.bytes);
  bytes.resize(std::size_t(size.x) * size.y * 4);  // a broken one stays clear
}

void Texture::Touch(int firstRow, int endRow, int firstColumn, int endColumn) {
  content.Touch();
  // Rows 30 up to but not including 70 mark bands 0, 1 and 2. endRow must not exceed the height:
  // only columns are clipped, as their default end can lie past the last strip.
  for (int band = firstRow / kBandRows; band * kBandRows < endRow; ++band) bands[band] = content.Number();
  for (int strip = firstColumn / kBandRows; strip * kBandRows < std::min(endColumn, size.x); ++strip) {
    strips[strip] = content.Number();
  }
}

std::pair<int, int> Texture::ColumnsChangedSince(std::uint64_t seen) const {
  int first = 0, end = static_cast<int>(strips.size());
  while (first < end && strips[first] <= seen) ++first;
  while (first < end && strips[end - 1] <= seen) --end;
  // Unchanged strips between changed ones are included. If a texture is 100 wide and only strip 3
  // changed, this gives 96 and 100; without changes both are 100, an empty range.
  return {std::min(first * kBandRows, size.x), std::min(end * kBandRows, size.x)};
}

void Texture::SetBytes(std::span<const std::uint8_t> all) {
  Develop();
  if (all.size() != bytes.size()) {
    throw std::invalid_argument(fmt::format("Texture: {} bytes expected, not {}", bytes.size(), all.size()));
  }
  std::ranges::copy(all, bytes.begin());
  Touch(0, size.y);
}

void Texture::Write(glm::ivec2 corner, glm::ivec2 extent, const std::uint8_t* from, std::ptrdiff_t stride) {
  // Must come before the copy, or a later read would decode the photo over the new pixels.
  Develop();
  const int pixel = BytesPerPixel();
  if (stride == 0) stride = std::ptrdiff_t(extent.x) * pixel;
  const glm::ivec2 first = glm::max(corner, glm::ivec2(0)), end = glm::min(corner + extent, size);
  if (bytes.empty() || first.x >= end.x || first.y >= end.y) return;
  for (int y = first.y; y < end.y; ++y) {
    // Skips what was cut off on the left and below: with corner.x = -2, each source row is read
    // from its third pixel on.
    std::memcpy(&bytes[(std::size_t(y) * size.x + first.x) * pixel],
                from + (y - corner.y) * stride + std::ptrdiff_t(first.x - corner.x) * pixel,
                std::size_t(end.x - first.x) * pixel);
  }
  Touch(first.y, end.y, first.x, end.x);
}

void Texture::WritePlanes(const std::uint8_t* const* planes, const int* strides) {
  for (int plane = 0; plane < 3; ++plane) {
    const glm::ivec2 extent = plane == 0 ? size : size / 2;
    // For 640 by 480, luma takes 307,200 bytes; U starts right after it and V 320 bytes later, and
    // both advance 640 bytes a row.
    std::uint8_t* to = &bytes.at((plane == 0 ? 0 : std::size_t(size.x) * size.y) + (plane == 2 ? extent.x : 0));
    for (int y = 0; y < extent.y; ++y, to += size.x) {
      std::memcpy(to, planes[plane] + std::ptrdiff_t(extent.y - 1 - y) * strides[plane], extent.x);
    }
  }
  Touch(0, size.y);
}

Texture Texture::AsRgba() const {
  Texture copy(size, Format::Rgba, alpha);
  std::uint8_t* to = copy.bytes.data();
  for (int y = 0; y < size.y; ++y) {
    for (int x = 0; x < size.x; ++x, to += 4) {
      const std::uint32_t packed = At({x, y}).Packed();
      std::memcpy(to, &packed, 4);
    }
  }
  return copy;
}

void Texture::Fill(Color color) {
  Develop();
  const std::uint32_t packed = color.Packed();
  if (format == Format::Coverage) {
    std::ranges::fill(bytes, static_cast<std::uint8_t>(packed >> 24));
  } else {
    for (std::size_t i = 0; i < bytes.size(); i += 4) std::memcpy(&bytes[i], &packed, 4);
  }
  // A texture without bytes may have no bands to mark.
  if (!bytes.empty()) Touch(0, size.y);
}

Color Texture::At(glm::ivec2 pixel) const {
  Develop();
  if (bytes.empty() || glm::any(glm::lessThan(pixel, glm::ivec2(0))) || glm::any(glm::greaterThanEqual(pixel, size))) {
    return {0, 0, 0, 0};
  }
  const std::uint8_t* at = &bytes[(std::size_t(pixel.y) * size.x + pixel.x) * BytesPerPixel()];
  if (format == Format::Coverage) return {1, 1, 1, at[0] / 255.f};
  if (IsYuv()) {
    // Four pixels share one pair of chroma: at 640 by 480, pixel (5, 3) takes U from row 481,
    // column 2, and V 320 bytes further on.
    const std::uint8_t* chroma = &bytes[std::size_t(size.y + pixel.y / 2) * size.x + pixel.x / 2];
    const float y = (at[0] - 16) / 219.f, u = (chroma[0] - 128) / 224.f, v = (chroma[size.x / 2] - 128) / 224.f;
    const glm::vec4 k = ChromaWeights(format);
    const glm::vec3 rgb = glm::clamp(y + glm::vec3(k.x * v, k.y * u + k.z * v, k.w * u), 0.f, 1.f);
    return {rgb.r, rgb.g, rgb.b, 1};
  }
  return {at[0] / 255.f, at[1] / 255.f, at[2] / 255.f, at[3] / 255.f};
}

}  // namespace engine
