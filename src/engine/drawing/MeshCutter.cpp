#include "engine/drawing/MeshCutter.h"

#include <algorithm>
#include <utility>

namespace engine {
namespace {

constexpr std::size_t kRun = 3 * 32;  // indices

/// A bit for each side of the box beyond which a point lies.
unsigned Beyond(const Box& box, glm::vec2 point) {
  return (point.x < box.min.x) | (point.x > box.max.x) << 1 | (point.y < box.min.y) << 2 | (point.y > box.max.y) << 3;
}

}  // namespace

const std::vector<Box>& MeshCutter::RunsOf(const Mesh& mesh) {
  Runs& runs = known[mesh.revision.Number()];
  runs.used = true;
  if (runs.bounds.empty()) {
    runs.bounds.resize((mesh.indices.size() + kRun - 1) / kRun);
    for (std::size_t i = 0; i < mesh.indices.size(); ++i) {
      runs.bounds[i / kRun].Add(glm::vec2(mesh.vertices[mesh.indices[i]].position));
    }
  }
  return runs.bounds;
}

const Mesh& MeshCutter::Near(const Mesh& mesh, const Box& box) {
  if (mesh.indices.size() <= kRun || !(Beyond(box, mesh.bounds.min) | Beyond(box, mesh.bounds.max))) return mesh;
  piece.vertices.clear();
  piece.indices.clear();
  piece.inset = mesh.inset;
  sources.clear();
  places.resize(std::max(places.size(), mesh.vertices.size()));
  const auto beyond = [&](std::size_t i) { return Beyond(box, mesh.vertices[mesh.indices[i]].position); };
  const std::vector<Box>& runs = RunsOf(mesh);
  for (std::size_t run = 0; run < runs.size(); ++run) {
    if (Beyond(box, runs[run].min) & Beyond(box, runs[run].max)) continue;
    for (std::size_t i = run * kRun; i + 3 <= std::min((run + 1) * kRun, mesh.indices.size()); i += 3) {
      if (beyond(i) & beyond(i + 1) & beyond(i + 2)) continue;
      for (std::size_t corner = i; corner < i + 3; ++corner) {
        const std::uint32_t source = mesh.indices[corner];
        std::uint32_t& place = places[source];
        if (place >= sources.size() || sources[place] != source) {
          place = static_cast<std::uint32_t>(sources.size());
          sources.push_back(source);
          piece.vertices.push_back(mesh.vertices[source]);
        }
        piece.indices.push_back(place);
      }
    }
  }
  return piece;
}

void MeshCutter::ForgetUnused() {
  for (auto one = known.begin(); one != known.end();) {
    one = std::exchange(one->second.used, false) ? std::next(one) : known.erase(one);
  }
}

}  // namespace engine
