#pragma once

#include "engine/drawing/VectorPicture.h"

#include <glm/gtc/type_precision.hpp>

#include <iosfwd>
#include <optional>
#include <span>

namespace ZM::VectorGraphics {

/// The settings with which a picture was turned into triangles.
struct SVGSettings {
  std::int32_t SVGFormat = 1;     // opaque, transparent, for the interface
  std::int32_t UseGradients = 1;  // always, where needed, never
  bool Antialiasing = false;
  float Scale = 0.027f;
  glm::vec2 PivotPoint{0.5f};
  bool IgnoreSVGCanvas = true;

  bool operator==(const SVGSettings&) const = default;
};

/// The triangles of a picture. A list is only stored if it has an entry for each vertex.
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

/// Throws if there are no vertices.
std::vector<std::uint8_t> SerializeMesh(const SVGData& data);
void SerializeMesh(std::ostream& stream, const SVGData& data);

/// Returns an empty result for bytes of another format. Throws if the bytes end too early.
SVGData DeserializeMesh(std::span<const std::uint8_t> bytes);
/// Leaves what follows the mesh unread, in a stream that can seek.
SVGData DeserializeMesh(std::istream& stream);

}  // namespace SVGSerializer

/// Single values, in the same form.
namespace BinaryReaderWriterExt {

void WriteVector2(std::ostream& writer, glm::vec2 value);
void WriteVector3(std::ostream& writer, glm::vec3 value);
void WriteColor32(std::ostream& writer, glm::u8vec4 value);
// These throw if the stream ends too early.
glm::vec2 ReadVector2(std::istream& reader);
glm::vec3 ReadVector3(std::istream& reader);
glm::u8vec4 ReadColor32(std::istream& reader);

}  // namespace BinaryReaderWriterExt

namespace SVGConverter {
/// Throws if the bytes contain no triangles, or triangles without vertices.
std::shared_ptr<const engine::VectorPicture> LoadSVGImage(std::span<const std::uint8_t> bytes);
}  // namespace SVGConverter

}  // namespace ZM::VectorGraphics
