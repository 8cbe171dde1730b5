#include "engine/drawing/CpuTextures.h"

#include <algorithm>
#include <cstring>

namespace engine {
namespace {

/// Interpolates a row of a film's picture from the two nearest rows of a chroma plane, which has half its width and
/// height. The results are 16 times the chroma.
void WidenChroma(const std::uint8_t* near, const std::uint8_t* far, int count, std::int16_t* __restrict to) {
  const auto at = [&](int x) { return 3 * near[x] + far[x]; };
  to[0] = static_cast<std::int16_t>(4 * at(0));
  for (int x = 0; x + 1 < count; ++x) {
    to[2 * x + 1] = static_cast<std::int16_t>(3 * at(x) + at(x + 1));
    to[2 * x + 2] = static_cast<std::int16_t>(at(x) + 3 * at(x + 1));
  }
  to[2 * count - 1] = static_cast<std::int16_t>(4 * at(count - 1));
}

/// Converts to RGB. Luma goes from 16 to 235, and chroma from 16 to 240.
void CopyFilm(const Texture& film, Pixmap& pixmap) {
  const glm::ivec2 size = film.Size(), half = size / 2;
  const std::uint8_t* const planes = film.Bytes().data();
  const glm::vec4 k = Texture::ChromaWeights(film.PixelFormat()) * (255.f / 224 / 16);
  std::vector<std::int16_t> chroma(std::size_t(size.x) * 2);
  std::int16_t *const us = chroma.data(), *const vs = us + size.x;
  for (int y = 0; y < size.y; ++y) {
    const std::uint8_t* luma = planes + y * size.x;
    const std::uint8_t* near = planes + (size.y + y / 2) * size.x;
    const std::uint8_t* far = planes + (size.y + std::clamp(y / 2 + (y % 2 ? 1 : -1), 0, half.y - 1)) * size.x;
    WidenChroma(near, far, half.x, us);
    WidenChroma(near + half.x, far + half.x, half.x, vs);
    std::uint32_t* __restrict to = pixmap.Row(y);
    for (int x = 0; x < size.x; ++x) {
      const float light = (luma[x] - 16) * (255.f / 219) + 0.5f, u = us[x] - 128 * 16, v = vs[x] - 128 * 16;
      const auto part = [light](float more) { return static_cast<int>(std::min(std::max(light + more, 0.f), 255.f)); };
      to[x] = part(k.x * v) | part(k.y * u + k.z * v) << 8 | part(k.w * u) << 16 | 0xFF000000u;
    }
  }
}

void CopyRow(const Texture& texture, int y, int left, int count, Pixmap& pixmap) {
  const std::uint8_t* from = texture.Bytes().data() + (std::size_t(y) * texture.Size().x + left) * 4;
  std::uint32_t* to = pixmap.Row(y) + left;
  std::memcpy(to, from, std::size_t(count) * 4);
  if (texture.AlphaKind() == Texture::Alpha::Premultiplied) return;
  for (int x = 0; x < count; ++x) {
    const std::uint32_t pixel = to[x], alpha = pixel >> 24;
    const auto part = [&](int shift) { return ((pixel >> shift & 0xFF) * alpha + 127) / 255 << shift; };
    to[x] = part(0) | part(8) | part(16) | alpha << 24;
  }
}

Pixmap Halved(const Pixmap& whole) {
  const glm::ivec2 last = whole.Size() - 1;
  Pixmap half(glm::max(whole.Size() / 2, 1));
  for (int y = 0; y < half.Size().y; ++y) {
    const std::uint32_t *low = whole.Row(2 * y), *high = whole.Row(std::min(2 * y + 1, last.y));
    for (int x = 0; x < half.Size().x; ++x) {
      const int left = 2 * x, right = std::min(left + 1, last.x);
      const auto mean = [&](int shift) {  // of two channels at once
        const auto of = [shift](std::uint32_t pixel) { return pixel >> shift & 0xFF00FF; };
        return ((of(low[left]) + of(low[right]) + of(high[left]) + of(high[right]) + 0x20002) >> 2 & 0xFF00FF) << shift;
      };
      half.Row(y)[x] = mean(0) | mean(8);
    }
  }
  return half;
}

}  // namespace

std::span<Pixmap> CpuTextures::Upload(const std::shared_ptr<const Texture>& texture) {
  if (texture->PixelFormat() == Texture::Format::Coverage) return {};
  Entry& entry = entries[texture->Identity()];
  std::vector<Pixmap>& levels = entry.levels;
  if (levels.empty()) {
    entry.owner = texture;
    levels.emplace_back(texture->Size());
  }

  const bool written = !texture->Bytes().empty();
  if (written && entry.content != texture->Content()) {
    levels.resize(1);
    if (texture->IsYuv()) {
      CopyFilm(*texture, levels[0]);
    } else {
      const auto [left, right] = texture->ColumnsChangedSince(entry.content);
      for (int y = 0; y < texture->Size().y; ++y) {
        if (texture->BandChangedSince(y / Texture::kBandRows, entry.content))
          CopyRow(*texture, y, left, right - left, levels[0]);
      }
    }
  }
  entry.content = texture->Content();

  if (texture->filter != Texture::Filter::Smooth) return {levels.data(), 1};
  while (written && levels.back().Whole().Area() > 1) levels.push_back(Halved(levels.back()));
  return levels;
}

void CpuTextures::ReleaseDead() {
  std::erase_if(entries, [](const auto& item) { return item.second.owner.expired(); });
}

}  // namespace engine
