#include "lesson/props/pictures/SVGSerializer.h"

#include "engine/base/Color.h"
#include "engine/drawing/Mesh.h"

#include <bit>
#include <cstring>
#include <istream>
#include <iterator>

namespace ZM::VectorGraphics {

namespace {

static_assert(std::endian::native == std::endian::little, "values are stored as they lie in memory");

constexpr std::uint32_t kMagic = 0x6873654D;
constexpr std::int32_t kVersion = 1;
enum class EChunkID : std::uint8_t { End, Normals, Colors, UV, UV2, Triangles, Settings };

struct Writer {
  std::vector<std::uint8_t> bytes;

  template <class T>
  void WriteAll(std::span<const T> values) {
    const auto* first = reinterpret_cast<const std::uint8_t*>(values.data());
    bytes.insert(bytes.end(), first, first + values.size_bytes());
  }
  template <class... T>
  void Write(const T&... values) {
    (WriteAll(std::span(&values, 1)), ...);
  }
  template <class T>
  void WriteCounted(const std::vector<T>& values) {
    Write(static_cast<std::int32_t>(values.size()));
    WriteAll<T>(values);
  }
};

struct Reader {
  std::span<const std::uint8_t> left;

  template <class T>
  std::vector<T> ReadAll(std::size_t count) {
    if (count > left.size() / sizeof(T)) throw std::runtime_error("expected more of the mesh, but its data ends");
    std::vector<T> values(count);
    if (count > 0) std::memcpy(values.data(), left.data(), count * sizeof(T));
    left = left.subspan(count * sizeof(T));
    return values;
  }
  template <class T>
  T Read() {
    return ReadAll<T>(1).front();
  }
  std::size_t ReadCount() { return Read<std::uint32_t>(); }  // a negative count becomes larger than the data
  bool ReadFlag() { return Read<std::uint8_t>() != 0; }
};

template <class T>
void WriteValue(std::ostream& writer, const T& value) {
  writer.write(reinterpret_cast<const char*>(&value), sizeof(T));
}
template <class T>
T ReadValue(std::istream& reader) {
  T value{};
  if (reader.read(reinterpret_cast<char*>(&value), sizeof(T))) return value;
  throw std::runtime_error("expected another value, but the data ends");
}

SVGData Deserialize(Reader& in) {
  if (in.Read<std::uint32_t>() != kMagic) return {};
  in.Read<std::int32_t>();  // there is only one version
  SVGData data{.Settings = SVGSettings(), .Vertices = in.ReadAll<glm::vec3>(in.ReadCount())};
  const std::size_t count = data.Vertices->size();
  while (true) {
    switch (in.Read<EChunkID>()) {
      case EChunkID::End: return data;
      case EChunkID::Normals: data.Normals = in.ReadAll<glm::vec3>(count); break;
      case EChunkID::Colors: data.Colors32 = in.ReadAll<glm::u8vec4>(count); break;
      case EChunkID::UV: data.Uv = in.ReadAll<glm::vec2>(count); break;
      case EChunkID::UV2: data.Uv2 = in.ReadAll<glm::vec2>(count); break;
      case EChunkID::Triangles:
        data.Triangles.emplace();
        for (std::size_t parts = in.ReadCount(); parts > 0; --parts) {
          data.Triangles->push_back(in.ReadAll<std::int32_t>(in.ReadCount()));
        }
        break;
      case EChunkID::Settings:
        data.Settings = SVGSettings{in.Read<std::int32_t>(), in.Read<std::int32_t>(), in.ReadFlag(),
                                    in.Read<float>(),        in.Read<glm::vec2>(),    in.ReadFlag()};
        break;
      default: break;  // nothing tells how long an unknown chunk is
    }
  }
}

}  // namespace

std::vector<std::uint8_t> SVGSerializer::SerializeMesh(const SVGData& data) {
  if (!data.Vertices) throw std::invalid_argument("expected a mesh with vertices");
  Writer out;
  out.Write(kMagic, kVersion);
  out.WriteCounted(*data.Vertices);
  const auto chunk = [&]<class T>(EChunkID id, const SVGData::List<T>& list) {
    if (!list || list->size() != data.Vertices->size()) return;
    out.Write(id);
    out.WriteAll<T>(*list);
  };
  chunk(EChunkID::Normals, data.Normals);
  chunk(EChunkID::Colors, data.Colors32);
  chunk(EChunkID::UV, data.Uv);
  chunk(EChunkID::UV2, data.Uv2);
  if (data.Triangles) {
    out.Write(EChunkID::Triangles, static_cast<std::int32_t>(data.Triangles->size()));
    for (const auto& part : *data.Triangles) out.WriteCounted(part);
  }
  if (const auto& set = data.Settings) {
    out.Write(EChunkID::Settings, set->SVGFormat, set->UseGradients, set->Antialiasing, set->Scale, set->PivotPoint,
              set->IgnoreSVGCanvas);
  }
  out.Write(EChunkID::End);
  return std::move(out.bytes);
}

void SVGSerializer::SerializeMesh(std::ostream& stream, const SVGData& data) {
  const auto bytes = SerializeMesh(data);
  stream.write(reinterpret_cast<const char*>(bytes.data()), std::ssize(bytes));
}

SVGData SVGSerializer::DeserializeMesh(std::span<const std::uint8_t> bytes) {
  Reader in{bytes};
  return Deserialize(in);
}

SVGData SVGSerializer::DeserializeMesh(std::istream& stream) {
  const std::streampos start = stream.tellg();
  const std::vector<std::uint8_t> bytes(std::istreambuf_iterator(stream), {});
  Reader in{bytes};
  SVGData data = Deserialize(in);
  if (start >= 0) stream.clear(), stream.seekg(start + static_cast<std::streamoff>(bytes.size() - in.left.size()));
  return data;
}

void BinaryReaderWriterExt::WriteVector2(std::ostream& writer, glm::vec2 value) { WriteValue(writer, value); }
void BinaryReaderWriterExt::WriteVector3(std::ostream& writer, glm::vec3 value) { WriteValue(writer, value); }
void BinaryReaderWriterExt::WriteColor32(std::ostream& writer, glm::u8vec4 value) { WriteValue(writer, value); }
glm::vec2 BinaryReaderWriterExt::ReadVector2(std::istream& reader) { return ReadValue<glm::vec2>(reader); }
glm::vec3 BinaryReaderWriterExt::ReadVector3(std::istream& reader) { return ReadValue<glm::vec3>(reader); }
glm::u8vec4 BinaryReaderWriterExt::ReadColor32(std::istream& reader) { return ReadValue<glm::u8vec4>(reader); }

std::shared_ptr<const engine::VectorPicture> SVGConverter::LoadSVGImage(std::span<const std::uint8_t> bytes) {
  const SVGData data = SVGSerializer::DeserializeMesh(bytes);
  if (!data.Triangles) throw std::runtime_error("expected a mesh with triangles");
  auto mesh = std::make_shared<engine::Mesh>();
  for (const glm::vec3& position : *data.Vertices) {
    // No uv: without a texture, the renderer would take the vertex for one of an edge.
    const std::size_t index = mesh->vertices.size();
    engine::Vertex& vertex = mesh->vertices.emplace_back(engine::Vertex{.position = position});
    if (!data.Colors32) continue;
    const glm::vec4 color = glm::vec4((*data.Colors32)[index]) / 255.f;
    vertex.color = engine::Color{color.r, color.g, color.b, color.a}.Packed();
  }
  for (const auto& part : *data.Triangles) {
    const auto missing = [&](std::int32_t index) { return index < 0 || index >= std::ssize(mesh->vertices); };
    if (part.size() % 3 != 0 || std::ranges::any_of(part, missing)) {
      throw std::runtime_error("expected three of the mesh's vertices for each triangle");
    }
    mesh->indices.insert(mesh->indices.end(), part.begin(), part.end());
  }
  mesh->UpdateBounds();
  auto picture = std::make_shared<engine::VectorPicture>();
  picture->size = mesh->bounds.Size();
  picture->mesh = std::move(mesh);
  return picture;
}

}  // namespace ZM::VectorGraphics
