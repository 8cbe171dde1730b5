#pragma once

#include <glm/mat4x4.hpp>

namespace engine {

/// A pair of shaders that fills triangles.
class GpuProgram {
 public:
  struct Kind {
    bool textured = false;
    bool cut = false;  // leaves out what is less than half opaque, for the shapes of masks
  };

  explicit GpuProgram(Kind kind);
  ~GpuProgram();
  GpuProgram(const GpuProgram&) = delete;
  GpuProgram& operator=(const GpuProgram&) = delete;

  /// `viewKnown`: it was used with this view before.
  void Use(const glm::mat4& viewProjection, bool viewKnown);

  // Where the parts of a vertex arrive.
  static constexpr unsigned kPosition = 0, kUv = 1, kColor = 2;

 private:
  unsigned program = 0;
  int matrix = -1;
};

}  // namespace engine
