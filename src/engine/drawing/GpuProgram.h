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
    Masked,    // with pixels of a page, as far as others beside them cover these
    Film,      // with a texture of luma and chroma
  };

  explicit GpuProgram(Kind kind);
  ~GpuProgram();
  GpuProgram(const GpuProgram&) = delete;
  GpuProgram& operator=(const GpuProgram&) = delete;

  void Use() const;
  // Of the program in use.
  void SetView(const glm::mat4& matrix) const;
  /// The way from a masked pixel to that of its mask, then how much is seen where the mask is clear, and how much
  /// more where it is not.
  void SetMask(const glm::vec4& mask) const;
  /// For a film: Texture::ChromaWeights, and its size in pixels.
  void SetFilm(const glm::vec4& weights, glm::vec2 size) const;

  // Where the parts of a vertex arrive.
  static constexpr unsigned kPosition = 0, kUv = 1, kColor = 2;

 private:
  unsigned program = 0;
  int view = -1, mask = -1, chroma = -1, pixel = -1;
};

}  // namespace engine
