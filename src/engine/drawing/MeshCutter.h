#pragma once

#include "engine/drawing/Mesh.h"

#include <unordered_map>

namespace engine {

/// Finds the triangles of a large mesh in one area, such as the scenery behind a cloud.
class MeshCutter {
 public:
  /// Returns at least all triangles that touch the box, in their order. Valid until the next call.
  const Mesh& Near(const Mesh& mesh, const Box& box);
  /// Frees the stored bounds of meshes that weren't used since the last call.
  void ForgetUnused();

 private:
  struct Runs {
    std::vector<Box> bounds;  // each around a few consecutive triangles
    bool used = true;
  };
  const std::vector<Box>& RunsOf(const Mesh& mesh);

  std::unordered_map<std::uint64_t, Runs> known;  // by revision
  Mesh piece;
  std::vector<std::uint32_t> places;  // the index in `piece` of each of the mesh's vertices; valid if `sources` agrees
  std::vector<std::uint32_t> sources;
};

}  // namespace engine
