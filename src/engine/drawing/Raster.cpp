#include "engine/drawing/Raster.h"

#include "engine/drawing/MeshBuilder.h"

#include <algorithm>
#include <cmath>
#include <cstring>

namespace engine {
namespace {

// Vectors of 16 bytes, an extension of Clang and GCC: one operation works on four pixels.
using Four [[gnu::vector_size(16)]] = std::uint32_t;
using Ints [[gnu::vector_size(16)]] = std::int32_t;
using Floats [[gnu::vector_size(16)]] = float;
using Halves [[gnu::vector_size(16)]] = std::uint16_t;
using Bytes [[gnu::vector_size(16)]] = std::uint8_t;

constexpr Ints kLanes{0, 1, 2, 3};
constexpr std::uint32_t kOpaque = 0xFF000000u;
constexpr int kSubpixels = 256;  // in a pixel's width: vertices are rounded to these, as on graphics cards
constexpr float kFarthest = kSubpixels << 20;  // sums for triangles that reach farther out might overflow

Four Load(const std::uint32_t* from) {
  Four four;
  std::memcpy(&four, from, sizeof four);
  return four;
}
void Store(std::uint32_t* to, Four four) { std::memcpy(to, &four, sizeof four); }

/// Two channels of each pixel as 16-bit numbers, which have room for a product: red and blue, and green and alpha.
Halves Even(Four pixels) { return Halves(pixels) & 0xFF; }
Halves Odd(Four pixels) { return Halves(pixels) >> 8; }
/// One 16-bit number for each pixel, twice, to be multiplied with two channels.
Halves Twice(Four numbers) { return Halves(numbers | numbers << 16); }

/// Multiplies the channels by factors from 0 to 255, which stands for 1.
Four Scaled(Four pixels, Halves even, Halves odd) {
  const Halves low = Even(pixels) * even + 128, high = Odd(pixels) * odd + 128;
  return Four((low + (low >> 8)) >> 8 | ((high + (high >> 8)) & 0xFF00));
}
Four Scaled(Four pixels, Halves factor) { return Scaled(pixels, factor, factor); }
Four Product(Four a, Four b) { return Scaled(a, Even(b), Odd(b)); }

Four Over(Four above, Four below) {
  return Four(__builtin_elementwise_add_sat(Bytes(above), Bytes(Scaled(below, Twice(~above >> 24)))));
}

/// Interpolates. The share of `b` is from 0 to 256.
Four Mix(Four a, Four b, Halves share) {
  const Halves rest = 256 - share;
  return Four((Even(a) * rest + Even(b) * share + 128) >> 8 | ((Odd(a) * rest + Odd(b) * share + 128) & 0xFF00));
}

/// Replaces `count` pixels, four at a time, by what `next` returns for them.
template <class Next>
[[gnu::always_inline]] inline void Change(std::uint32_t* at, int count, Next next) {
  for (; count > 4; count -= 4, at += 4) Store(at, next(Load(at)));
  const Four below = Load(at);
  Store(at, kLanes < count ? next(below) : below);
}

/// The first pixel whose centre isn't before this place, which counts subpixels.
int PixelFrom(int place) { return (place + kSubpixels / 2 - 1) >> 8; }

/// A triangle with its vertices sorted from the bottom up.
struct Triangle {
  glm::ivec2 at[3];  // in subpixels
  const Vertex* of[3];
  std::int64_t area;  // twice its size; negative if the middle vertex lies to the left of the long edge
};

/// Goes up an edge and finds the first pixel to its right in each row. The triangles on both sides of an edge get the
/// same numbers, so they leave no gap and don't overlap.
class Edge {
 public:
  Edge(glm::ivec2 from, glm::ivec2 to, int row) {
    const double slope = double(to.x - from.x) / (to.y - from.y);
    const int first = PixelFrom(from.y);
    const double begin = from.x - kSubpixels / 2 + slope * (first * kSubpixels + kSubpixels / 2 - from.y);
    step = static_cast<std::int64_t>(slope * 0x1p32);
    place = static_cast<std::int64_t>(begin * (0x1p32 / kSubpixels)) + step * (row - first) + 0xFFFFFFFF;
  }
  int Next() { return static_cast<int>(((place += step) - step) >> 32); }

 private:
  std::int64_t place, step;  // 32 bits are the fraction
};

/// Calls `span` for each row of pixels that a triangle covers: with its first pixel, where that is, and the count.
template <class Span>
[[gnu::always_inline]] inline void ForEachRow(const Triangle& triangle, const Raster& raster, Span span) {
  const PixelBox clip = raster.clip;
  const auto row = [&](int corner) {
    return std::min(std::max(PixelFrom(triangle.at[corner].y), clip.min.y), clip.max.y);
  };
  int y = row(0);
  Edge across(triangle.at[0], triangle.at[2], y);
  std::uint32_t* pixels = raster.target.Row(y);
  const int width = raster.target.Size().x;
  for (int half = 0; half < 2; ++half) {
    const int end = row(half + 1);
    if (y == end) continue;
    Edge beside(triangle.at[half], triangle.at[half + 1], y);
    for (; y < end; ++y, pixels += width) {
      const int a = across.Next(), b = beside.Next();
      const int left = std::max(std::min(a, b), clip.min.x), right = std::min(std::max(a, b), clip.max.x);
      if (left < right) span(pixels + left, left, y, right - left);
    }
  }
}

/// A value that changes linearly over a triangle. 16 bits are the fraction. The origin is far from most triangles, so
/// sums may wrap around on the way; at the triangle's pixels they are right again.
struct Slope {
  std::uint32_t origin, right, up;
  Four ahead;  // what the pixel itself and the next three add

  Four At(int x, int y) const { return origin + right * x + up * y + ahead; }
};

/// Computes slopes from the values at a triangle's vertices.
class Slopes {
 public:
  Slopes(const Triangle& triangle, glm::ivec2 size) : anchor(glm::clamp(triangle.at[0] >> 8, glm::ivec2(0), size)) {
    const glm::dvec2 a = triangle.at[1] - triangle.at[0], b = triangle.at[2] - triangle.at[0];
    const double scale = 0x1p16 * kSubpixels / static_cast<double>(triangle.area);
    toSecond = glm::dvec2(b.y, -b.x) * scale, toThird = glm::dvec2(-a.y, a.x) * scale;
    way = glm::dvec2(anchor * kSubpixels + kSubpixels / 2 - triangle.at[0]) / double(kSubpixels);
  }

  [[gnu::always_inline]] Slope Through(double first, double second, double third) const {
    const glm::dvec2 rise = toSecond * (second - first) + toThird * (third - first);
    const auto whole = [](double number) { return static_cast<std::uint32_t>(static_cast<std::int64_t>(number)); };
    const std::uint32_t right = whole(rise.x), up = whole(rise.y);
    const std::uint32_t atAnchor = whole(first * 0x1p16 + rise.x * way.x + rise.y * way.y);
    return {atAnchor - right * anchor.x - up * anchor.y, right, up, {0, right, 2 * right, 3 * right}};
  }

 private:
  glm::ivec2 anchor;             // a pixel near the first vertex: rounding errors grow with the distance from it
  glm::dvec2 way;                // from the first vertex to the anchor
  glm::dvec2 toSecond, toThird;  // the slopes of values that are 1 at one vertex and 0 at the others
};

/// Interpolates the colours of the vertices.
class Shades {
 public:
  [[gnu::always_inline]] Shades(const Triangle& triangle, const Slopes& slopes) {
    for (int part = 0; part < 4; ++part) {
      const auto of = [&](int corner) { return (triangle.of[corner]->color >> part * 8 & 0xFF) + 0.5; };
      parts[part] = slopes.Through(of(0), of(1), of(2));
    }
  }

  /// Returns a function that returns the next four colours of a row each time, beginning at this pixel.
  [[gnu::always_inline]] auto From(int x, int y) const {
    return
        [this, r = parts[0].At(x, y), g = parts[1].At(x, y), b = parts[2].At(x, y), a = parts[3].At(x, y)]() mutable {
          const Four colors = r >> 16 | (g >> 8 & 0xFF00) | (b & 0xFF0000) | (a << 8 & kOpaque);
          r += 4 * parts[0].right, g += 4 * parts[1].right, b += 4 * parts[2].right, a += 4 * parts[3].right;
          return colors;
        };
  }

 private:
  Slope parts[4];
};

/// Finds a texture's colours for the pixels of a triangle.
class Samples {
 public:
  Samples(const Triangle& triangle, const Slopes& slopes, const Raster::Filling& filling)
      : nearest(filling.texture->filter == Texture::Filter::Nearest),
        repeats(filling.texture->wrap == Texture::Wrap::Repeat) {
    const auto spread = [&](glm::ivec2 extent) {
      const auto along = [&](int axis) {
        // Texels are interpolated between their centres, with weights that are rounded to 256ths.
        const double shift = (nearest ? 0 : -0.5) + 0.5 / 256;
        const auto of = [&](int corner) { return double(triangle.of[corner]->uv[axis]) * extent[axis] + shift; };
        return slopes.Through(of(0), of(1), of(2));
      };
      size = extent, u = along(0), v = along(1);
    };
    if (filling.levels.empty()) {
      coverage = filling.texture->Bytes().data();
      spread(filling.texture->Size());
    }
    for (const Pixmap& level : filling.levels) {
      pixels = level.Row(0);
      spread(level.Size());
      const auto isShort = [](std::int32_t a, std::int32_t b) { return std::hypot(a, b) < 2 * 0x1p16; };
      if (isShort(u.right, v.right) && isShort(u.up, v.up)) break;  // small enough that no texel is skipped
    }
  }

  [[gnu::always_inline]] auto From(int x, int y) const {
    return [this, across = u.At(x, y), up = v.At(x, y)]() mutable {
      const Four colors = At(across, up);
      across += 4 * u.right, up += 4 * v.right;
      return colors;
    };
  }

 private:
  Ints Inside(Ints place, int length) const {
    if (repeats) return (place % length + length) % length;
    return __builtin_elementwise_min(__builtin_elementwise_max(place, Ints{}), Ints{} + length - 1);
  }
  [[gnu::always_inline]] Four Gather(Ints at) const {
    if (pixels) return {pixels[at[0]], pixels[at[1]], pixels[at[2]], pixels[at[3]]};
    return Four(Twice(Four{coverage[at[0]], coverage[at[1]], coverage[at[2]], coverage[at[3]]}) * 0x101);
  }

  [[gnu::always_inline]] Four At(Four across, Four up) const {
    const Ints x = Ints(across) >> 16, y = Ints(up) >> 16;
    const Ints left = Inside(x, size.x), low = Inside(y, size.y) * size.x;
    const Four toRight = across >> 8 & 0xFF, toHigh = up >> 8 & 0xFF;
    if (nearest || !__builtin_reduce_or(toRight | toHigh)) return Gather(low + left);
    const Ints right = Inside(x + 1, size.x), high = Inside(y + 1, size.y) * size.x;
    return Mix(Mix(Gather(low + left), Gather(low + right), Twice(toRight)),
               Mix(Gather(high + left), Gather(high + right), Twice(toRight)), Twice(toHigh));
  }

  bool nearest, repeats;
  const std::uint32_t* pixels = nullptr;
  const std::uint8_t* coverage = nullptr;
  glm::ivec2 size{0};
  Slope u{}, v{};
};

/// Blends colours with the pixels that a triangle covers. `from` is like Shades::From.
template <class From>
[[gnu::always_inline]] inline void Draw(const Triangle& triangle, const Raster& raster, bool opaque, From from) {
  const auto with = [&](auto blend) {
    ForEachRow(triangle, raster, [&](std::uint32_t* at, int x, int y, int count) {
      Change(at, count, [blend, next = from(x, y)](Four below) mutable { return blend(next(), below); });
    });
  };
  if (raster.multiply) {
    with([](Four above, Four below) { return Product(below, Over(above, ~Four{})); });
  } else if (opaque) {
    with([](Four above, Four) { return above; });
  } else {
    with([](Four above, Four below) { return Over(above, below); });
  }
}

void Fill(const Triangle& triangle, const Raster& raster, const Raster::Filling& filling) {
  const std::uint32_t a = triangle.of[0]->color, b = triangle.of[1]->color, c = triangle.of[2]->color;
  const bool even = a == b && b == c, opaque = (a & b & c) >= kOpaque;
  const Four color = Four{} + (a | b | c);
  if (even && a == 0) return;
  if (even && !filling.texture) {
    return Draw(triangle, raster, opaque, [=](int, int) { return [=] { return color; }; });
  }

  const Slopes slopes(triangle, raster.target.Size());
  if (filling.texture) {
    const Samples samples(triangle, slopes, filling);
    if (even && a == ~0u) return Draw(triangle, raster, false, [&](int x, int y) { return samples.From(x, y); });
    const Shades shades(triangle, slopes);
    return Draw(triangle, raster, false, [&](int x, int y) {
      return [sample = samples.From(x, y), shade = shades.From(x, y)]() mutable { return Product(sample(), shade()); };
    });
  }

  const auto isItOrClear = [&](std::uint32_t one) { return (one == 0) | (one == color[0]); };
  if (isItOrClear(a) & isItOrClear(b) & isItOrClear(c)) {  // the soft rim of a plain shape
    const Slope cover = slopes.Through(a ? 255.5 : 0.5, b ? 255.5 : 0.5, c ? 255.5 : 0.5);
    return Draw(triangle, raster, false, [&](int x, int y) {
      return [&, now = cover.At(x, y) - 4 * cover.right]() mutable {
        return Scaled(color, Twice((now += 4 * cover.right) >> 16));
      };
    });
  }
  const Shades shades(triangle, slopes);
  Draw(triangle, raster, opaque, [&](int x, int y) { return shades.From(x, y); });
}

/// Cuts off what lies so far out that sums might overflow: covers reach millions of pixels beyond the screen. The
/// result is in pixels.
Mesh Near(const Vertex* const of[3], Floats across, Floats up) {
  Mesh mesh{.indices = {0, 1, 2}};
  for (int i = 0; i < 3; ++i)
    mesh.vertices.push_back({glm::vec3(across[i], up[i], 0) / float(kSubpixels), of[i]->uv, of[i]->color});
  for (const glm::vec2 inward : {glm::vec2(1, 0), glm::vec2(-1, 0), glm::vec2(0, 1), glm::vec2(0, -1)}) {
    mesh = MeshBuilder::Cut(mesh, {inward, kFarthest / kSubpixels / 2});
  }
  return mesh;
}

}  // namespace

void Raster::Clear(std::uint32_t color) const {
  if (clip.Empty()) return;
  for (int y = clip.min.y; y < clip.max.y; ++y) {
    Change(target.Row(y) + clip.min.x, clip.Size().x, [=](Four) { return Four{} + color; });
  }
}

void Raster::Copy(const Pixmap& from) const {
  for (int y = clip.min.y; y < clip.max.y; ++y) {
    std::copy_n(from.Row(y) + clip.min.x, clip.Size().x, target.Row(y) + clip.min.x);
  }
}

void Raster::Triangles(std::span<const Vertex> vertices, std::span<const std::uint32_t> indices, const glm::mat4& view,
                       const Filling& filling) const {
  if (clip.Empty()) return;
  const glm::mat4 fine = view * float(kSubpixels);
  for (std::size_t i = 0; i + 3 <= indices.size(); i += 3) {
    const Vertex* const of[] = {&vertices[indices[i]], &vertices[indices[i + 1]], &vertices[indices[i + 2]]};
    const auto given = [&](int axis) {
      return Floats{of[0]->position[axis], of[1]->position[axis], of[2]->position[axis], of[2]->position[axis]};
    };
    const auto seen = [&](int axis) {
      return given(0) * fine[0][axis] + given(1) * fine[1][axis] + given(2) * fine[2][axis] + fine[3][axis];
    };
    const Floats across = seen(0), up = seen(1);
    const auto isNear = [](Floats places) { return __builtin_elementwise_abs(places) < kFarthest; };
    if (!__builtin_reduce_and(isNear(across) & isNear(up))) {
      const Mesh near = Near(of, across, up);  // empty for NaN
      Triangles(near.vertices, near.indices, glm::mat4(1), filling);
      continue;
    }
    const auto rounded = [](Floats places) { return __builtin_convertvector(places + 0.5f, Ints); };
    const Ints x = rounded(across), y = rounded(up);

    const int lowest = y[0] <= y[1] ? (y[0] <= y[2] ? 0 : 2) : (y[1] <= y[2] ? 1 : 2);
    const int highest = y[0] > y[1] ? (y[0] > y[2] ? 0 : 2) : (y[1] > y[2] ? 1 : 2), middle = 3 - lowest - highest;
    const PixelBox reach{{PixelFrom(__builtin_reduce_min(x)), PixelFrom(y[lowest])},
                         {PixelFrom(__builtin_reduce_max(x)), PixelFrom(y[highest])}};
    if (reach.Cut(clip).Empty()) continue;
    Triangle triangle{{{x[lowest], y[lowest]}, {x[middle], y[middle]}, {x[highest], y[highest]}},
                      {of[lowest], of[middle], of[highest]}};
    const glm::ivec2 a = triangle.at[1] - triangle.at[0], b = triangle.at[2] - triangle.at[0];
    triangle.area = std::int64_t(a.x) * b.y - std::int64_t(a.y) * b.x;
    if (triangle.area != 0) Fill(triangle, *this, filling);
  }
}

void Raster::Masked(const Pixmap& page, glm::ivec2 content, glm::ivec2 shape, bool outside) const {
  if (clip.Empty()) return;
  const std::uint32_t flip = outside ? ~0u : 0;
  for (int y = clip.min.y; y < clip.max.y; ++y) {
    const std::uint32_t* shown = page.Row(y + content.y) + (clip.min.x + content.x);
    const std::uint32_t* cover = page.Row(y + shape.y) + (clip.min.x + shape.x);
    Change(target.Row(y) + clip.min.x, clip.Size().x, [&](Four below) {
      const Four above = Scaled(Load(shown), Twice((Load(cover) ^ flip) >> 24));
      shown += 4, cover += 4;
      return Over(above, below);
    });
  }
}

}  // namespace engine
