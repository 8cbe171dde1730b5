#pragma once

#include "engine/drawing/VectorPicture.h"

#include <glm/gtc/type_precision.hpp>

#include <iosfwd>
#include <optional>
#include <span>

namespace ZM::VectorGraphics {

/// How a picture was made into triangles.
struct SVGSettings {
  std::int32_t SVGFormat = 1;     // opaque, transparent, for the interface
  std::int32_t UseGradients = 1;  // always, where needed, never
  bool Antialiasing = false;
  float Scale = 0.027f;
  glm::vec2 PivotPoint{0.5f};
  bool IgnoreSVGCanvas = true;

  bool operator==(const SVGSettings&) const = default;
};

/// The triangles of a picture. A list that hasn't an entry for each vertex is not stored.
struct SVGData {
  template <class T>
  using List = std::optional<std::vector<T>>;

  std::optional<SVGSettings> Settings{};
  List<glm::vec3> Vertices{};
  List<glm::u8vec4> Colors32{};
  List<glm::vec2> Uv{}, Uv2{};
  List<glm::vec3> Normals{};
  List<std::vector<std::int32_t>> Triangles{};  // the indices of each part

  bool operator==(const SVGData&) const = default;
};

/// "Mesh", a version, the vertices, then chunks that each begin with a byte for their kind. All little-endian.
namespace SVGSerializer {

/// Throws where there are no vertices.
std::vector<std::uint8_t> SerializeMesh(const SVGData& data);
void SerializeMesh(std::ostream& stream, const SVGData& data);

/// Empty for bytes of another format. Throws where they end too early.
SVGData DeserializeMesh(std::span<const std::uint8_t> bytes);
/// Leaves what follows the mesh unread, in a stream that can seek.
SVGData DeserializeMesh(std::istream& stream);

}  // namespace SVGSerializer

namespace SVGConverter {
/// Throws where the bytes hold no triangles, or some that lack their corners.
std::shared_ptr<const engine::VectorPicture> LoadSVGImage(std::span<const std::uint8_t> bytes);
}  // namespace SVGConverter

}  // namespace ZM::VectorGraphics
