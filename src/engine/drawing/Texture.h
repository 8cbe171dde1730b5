#pragma once

#include "engine/base/Color.h"
#include "engine/drawing/Revision.h"

#include <glm/vec2.hpp>

#include <cstddef>
#include <cstdint>
#include <functional>
#include <span>
#include <vector>

namespace engine {

/// A picture made of pixels, for filling triangles. It is plain data and needs no window: the renderer uploads the
/// changes when it draws. Row 0 is the bottom row, as y goes up everywhere; (0, 0) of a vertex's `uv` is its first
/// pixel's corner.
class Texture {
 public:
  enum class Format : std::uint8_t {
    Rgba,      // four bytes a pixel
    Coverage,  // one byte a pixel, drawn as white with this alpha: letters, soft dots
    // A film's picture of even size, in the colours of two standards. The rows of luma are followed by half as many
    // that have the two planes of chroma side by side.
    Yuv601,
    Yuv709,
  };
  enum class Alpha : std::uint8_t { Straight, Premultiplied };   // what Cairo and Pango draw is premultiplied
  enum class Filter : std::uint8_t { Nearest, Linear, Smooth };  // Smooth also looks well when shown much smaller
  enum class Wrap : std::uint8_t { Clamp, Repeat };

  /// Starts out clear. Throws std::invalid_argument for a size that no graphics card takes.
  explicit Texture(glm::ivec2 size, Format format = Format::Rgba, Alpha alpha = Alpha::Straight);
  /// Decodes a photo, on any thread, with its sides divided by `shrink`: 1, 2, 4 or 8.
  using Source = std::function<Texture(int shrink)>;
  /// Creates a photo. It has no bytes until other code reads or writes them: the renderer decodes its own copy, in a
  /// size that fits the screen.
  Texture(glm::ivec2 size, Source source);
  Texture(const Texture&) = default;
  Texture(Texture&&) = default;
  Texture& operator=(const Texture&) = delete;
  virtual ~Texture() = default;

  static constexpr int kLargestSide = 8192;

  Filter filter = Filter::Linear;
  Wrap wrap = Wrap::Clamp;

  glm::ivec2 Size() const { return size; }
  Format PixelFormat() const { return format; }
  Alpha AlphaKind() const { return alpha; }
  int BytesPerPixel() const { return format == Format::Rgba ? 4 : 1; }
  bool IsYuv() const { return format == Format::Yuv601 || format == Format::Yuv709; }
  /// The factors of V for red, of U and V for green, and of U for blue.
  static glm::vec4 ChromaWeights(Format yuv) {
    return yuv == Format::Yuv709 ? glm::vec4(1.5748f, -0.1873f, -0.4681f, 1.8556f)
                                 : glm::vec4(1.402f, -0.3441f, -0.7141f, 1.772f);
  }
  /// The number of rows of bytes; a film's picture has more than its height.
  int Rows() const { return IsYuv() ? size.y * 3 / 2 : size.y; }

  /// All bytes from row 0 on, without gaps.
  std::span<const std::uint8_t> Bytes() const {
    Develop();
    return bytes;
  }
  void SetBytes(std::span<const std::uint8_t> all);

  /// Writes a rectangle. `from` is its lowest row, the next one up lies `stride` bytes further: 0 when there are
  /// no gaps, negative when the source has its top row first. What lies outside the texture is left out.
  void Write(glm::ivec2 corner, glm::ivec2 extent, const std::uint8_t* from, std::ptrdiff_t stride = 0);
  /// Writes a film's whole picture, from three planes that start with the top row.
  void WritePlanes(const std::uint8_t* const* planes, const int* strides);
  void Fill(Color color);
  /// The colour of one pixel, as it was written. Clear outside.
  Color At(glm::ivec2 pixel) const;
  Texture AsRgba() const;

  // For the renderer: identify the texture, its current content, and the bands of rows that have changed.
  static constexpr int kBandRows = 32;
  std::uint64_t Identity() const { return identity.Number(); }
  std::uint64_t Content() const { return content.Number(); }
  /// The source of a photo whose bytes weren't read or written yet; otherwise empty.
  const Source& Undeveloped() const { return source; }
  /// Frees the bytes; the pixels are then only on the graphics card.
  void DropBytes() { bytes = std::vector<std::uint8_t>(); }
  bool BandChangedSince(int band, std::uint64_t seen) const { return bands[band] > seen; }
  /// The first changed column, and the one after the last.
  std::pair<int, int> ColumnsChangedSince(std::uint64_t seen) const;

 protected:
  struct WithoutBytes {};
  Texture(WithoutBytes, glm::ivec2 size);

 private:
  void Develop() const;
  void Touch(int firstRow, int endRow, int firstColumn = 0, int endColumn = kLargestSide);

  glm::ivec2 size;
  Format format;
  Alpha alpha;
  mutable std::vector<std::uint8_t> bytes;
  mutable Source source;
  Revision identity;
  Revision content;
  std::vector<std::uint64_t> bands, strips;  // the last change of each band of rows and strip of columns
};

}  // namespace engine
