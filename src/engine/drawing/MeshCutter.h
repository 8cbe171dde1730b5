#pragma once

#include "engine/drawing/Mesh.h"

#include <unordered_map>

namespace engine {

/// Picks the triangles of a large mesh that lie at one place: the scenery behind a cloud.
class MeshCutter {
 public:
  /// At least all that touch the box, in their order. Valid until the next call.
  const Mesh& Near(const Mesh& mesh, const Box& box);
  /// Lets go of what it knows of meshes that were not cut since the last call.
  void ForgetUnused();

 private:
  struct Runs {
    std::vector<Box> bounds;  // of some triangles in a row each
    bool used = true;
  };
  const std::vector<Box>& RunsOf(const Mesh& mesh);

  std::unordered_map<std::uint64_t, Runs> known;  // by revision
  Mesh piece;
  std::vector<std::uint32_t> places;  // of the mesh's vertices in the piece, where `sources` agrees
  std::vector<std::uint32_t> sources;
};

}  // namespace engine
