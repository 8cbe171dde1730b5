#include "engine/drawing/Mesh.h"
#include "lesson/props/pictures/SVGSerializer.h"

#include <gtest/gtest.h>

#include <sstream>

namespace ZM::VectorGraphics {
namespace {

using namespace SVGSerializer;

const std::vector<glm::vec3> kCorners = {{0, 0, 0}, {2, 0, 0}, {0, 1, 0}};
const SVGData kWhole{.Settings = SVGSettings{2, 0, true, 0.5f, {0, 1}, false},
                     .Vertices = kCorners,
                     .Colors32 = std::vector<glm::u8vec4>(3, {255, 0, 0, 255}),
                     .Uv = std::vector<glm::vec2>(3, {1, 2}),
                     .Uv2 = std::vector<glm::vec2>(3, {3, 4}),
                     .Normals = std::vector<glm::vec3>(3, {0, 0, 1}),
                     .Triangles = std::vector<std::vector<int>>{{0, 1, 2}, {2, 1, 0}}};

TEST(SVGSerializer, AllOfAMeshComesBackAndBecomesAPicture) {
  std::stringstream stream;
  for (int mesh = 0; mesh < 2; ++mesh) SerializeMesh(stream, kWhole);
  for (int mesh = 0; mesh < 2; ++mesh) EXPECT_EQ(DeserializeMesh(stream), kWhole);

  const auto picture = SVGConverter::LoadSVGImage(SerializeMesh(kWhole));
  EXPECT_EQ(picture->Bounds().Size(), glm::vec2(2, 1));
  EXPECT_EQ(picture->mesh->indices, (std::vector<std::uint32_t>{0, 1, 2, 2, 1, 0}));
}

TEST(SVGSerializer, ShortListsAndUnknownChunksAreLeftOut) {
  auto bytes = SerializeMesh({.Vertices = kCorners, .Uv = std::vector<glm::vec2>(2)});
  ASSERT_EQ(bytes.size(), 49u);
  EXPECT_EQ(std::string(bytes.begin(), bytes.begin() + 9), std::string("Mesh\1\0\0\0\3", 9));
  bytes.insert(bytes.end() - 1, 9);
  EXPECT_EQ(DeserializeMesh(bytes), (SVGData{.Settings = SVGSettings(), .Vertices = kCorners}));
}

TEST(SVGSerializer, SingleValuesComeBack) {
  using namespace BinaryReaderWriterExt;
  std::stringstream stream;
  WriteVector2(stream, {1, 2});
  WriteVector3(stream, {3, 4, 5});
  WriteColor32(stream, {6, 7, 8, 9});
  EXPECT_EQ(stream.str().size(), 24u);
  EXPECT_EQ(ReadVector2(stream), glm::vec2(1, 2));
  EXPECT_EQ(ReadVector3(stream), glm::vec3(3, 4, 5));
  EXPECT_EQ(ReadColor32(stream), glm::u8vec4(6, 7, 8, 9));
  EXPECT_THROW(ReadColor32(stream), std::runtime_error);
}

TEST(SVGSerializer, BadDataIsRefused) {
  auto bytes = SerializeMesh(kWhole);
  for (std::size_t size = 0; size < bytes.size(); ++size) {
    EXPECT_THROW(DeserializeMesh(std::span(bytes).first(size)), std::runtime_error) << size;
  }
  bytes[11] = 0xFF;
  EXPECT_THROW(DeserializeMesh(bytes), std::runtime_error) << "billions of vertices";
  bytes[0] = 'm';
  EXPECT_EQ(DeserializeMesh(bytes), SVGData());
  EXPECT_ANY_THROW(SVGConverter::LoadSVGImage(bytes));
  EXPECT_ANY_THROW(SerializeMesh({}));

  SVGData torn = kWhole;
  torn.Triangles->back().back() = 3;
  EXPECT_ANY_THROW(SVGConverter::LoadSVGImage(SerializeMesh(torn)));
}

}  // namespace
}  // namespace ZM::VectorGraphics
