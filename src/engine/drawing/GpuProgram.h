#pragma once

#include <glm/mat4x4.hpp>
#include <glm/vec4.hpp>

#include <cstdint>

namespace engine {

/// A pair of shaders that fills triangles.
class GpuProgram {
 public:
  enum class Kind : std::uint8_t {
    Plain,     // with the colours of the vertices
    Textured,  // with a texture
    Masked,    // with the content of a mask from a page, where the mask's shape covers it
    Film,      // with a texture of luma and chroma
  };

  explicit GpuProgram(Kind kind);
  ~GpuProgram();
  GpuProgram(const GpuProgram&) = delete;
  GpuProgram& operator=(const GpuProgram&) = delete;

  void Use() const;
  // These functions set values of the program that is in use.
  void SetView(const glm::mat4& matrix) const;
  /// x, y: the offset from a content pixel to its pixel in the mask's shape. z: the opacity where the shape is
  /// transparent. w: how much is added to it where the shape is opaque.
  void SetMask(const glm::vec4& mask) const;
  /// For a film: Texture::ChromaWeights, and its size in pixels.
  void SetFilm(const glm::vec4& weights, glm::vec2 size) const;

  // The attribute numbers of a vertex's parts.
  static constexpr unsigned kPosition = 0, kUv = 1, kColor = 2;

 private:
  unsigned program = 0;
  int view = -1, mask = -1, chroma = -1, pixel = -1;
};

}  // namespace engine
