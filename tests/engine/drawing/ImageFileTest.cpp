#include "engine/drawing/ImageFile.h"

#include <gmock/gmock.h>
#include <jpeglib.h>

#include <cstdio>

namespace engine {
namespace {

std::vector<std::uint8_t> MakeJpeg(int width, int height, std::string_view exif = "") {
  jpeg_compress_struct jpeg{};
  jpeg_error_mgr errors;
  jpeg.err = jpeg_std_error(&errors);
  jpeg_create_compress(&jpeg);
  unsigned char* data = nullptr;
  unsigned long length = 0;
  jpeg_mem_dest(&jpeg, &data, &length);
  jpeg.image_width = width, jpeg.image_height = height;
  jpeg.input_components = 3, jpeg.in_color_space = JCS_RGB;
  jpeg_set_defaults(&jpeg);
  jpeg_start_compress(&jpeg, TRUE);
  jpeg_write_marker(&jpeg, JPEG_APP0 + 1, reinterpret_cast<const JOCTET*>(exif.data()), exif.size());
  for (int y = 0; y < height; ++y) {
    std::vector<std::uint8_t> pixels(std::size_t(width) * 3, y < height / 2 ? 255 : 0);  // white above, black below
    JSAMPROW row = pixels.data();
    jpeg_write_scanlines(&jpeg, &row, 1);
  }
  jpeg_finish_compress(&jpeg);
  jpeg_destroy_compress(&jpeg);
  std::vector<std::uint8_t> file(data, data + length);
  std::free(data);
  return file;
}

TEST(ImageFile, APngKeepsEveryPixel) {
  Texture texture({3, 2});
  texture.Fill({0, 0, 0, 0});
  const std::uint8_t leaf[] = {91, 185, 140, 128};
  texture.Write({2, 1}, {1, 1}, leaf);
  const Texture read = ImageFile::Decode(ImageFile::EncodePng(texture));
  EXPECT_EQ(read.Size(), texture.Size());
  EXPECT_TRUE(std::ranges::equal(read.Bytes(), texture.Bytes()));
}

TEST(ImageFile, AJpegStandsUprightAndAnEnormousOneIsReadSmaller) {
  const Texture small = ImageFile::Decode(MakeJpeg(32, 16));
  EXPECT_EQ(small.Size(), glm::ivec2(32, 16));
  EXPECT_EQ(small.At({0, 0}), Color(0, 0, 0));
  EXPECT_EQ(small.At({0, 15}), Color(1, 1, 1));
  EXPECT_EQ(ImageFile::Decode(MakeJpeg(8400, 2000)).Size(), glm::ivec2(4200, 1000));

  using namespace std::literals;
  const auto photo = MakeJpeg(32, 16, "Exif\0\0MM\0*\0\0\0\x08\0\x01\x01\x12\0\x03\0\0\0\x01\0\x06\0\0"sv);
  const Texture upright = ImageFile::Decode(photo);
  EXPECT_EQ(upright.Size(), glm::ivec2(16, 32));
  EXPECT_EQ(ImageFile::Open(photo)->Size(), upright.Size());
  EXPECT_EQ(upright.At({0, 0}), Color(0, 0, 0));
  EXPECT_EQ(upright.At({15, 0}), Color(1, 1, 1));
}

TEST(ImageFile, SaysWhatIsWrong) {
  auto bytes = [](const std::vector<std::uint8_t>& file) { return [file] { ImageFile::Decode(file); }; };
  auto says = [](const char* text) { return testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr(text)); };
  EXPECT_THAT(bytes({}), says("a PNG or JPEG file was expected"));

  std::vector<std::uint8_t> png = ImageFile::EncodePng(Texture({64, 64}));
  png.resize(png.size() / 2);
  EXPECT_THAT(bytes(png), says("the PNG file is broken"));

  std::vector<std::uint8_t> jpeg = MakeJpeg(32, 16);
  jpeg.resize(20);
  EXPECT_THAT(bytes(jpeg), says("the JPEG file can't be read"));

  // A header that claims 60000 by 60000 pixels.
  std::vector<std::uint8_t> bomb = ImageFile::EncodePng(Texture({1, 1}));
  const std::uint8_t header[] = {0, 0, 0xEA, 0x60, 0, 0, 0xEA, 0x60, 8, 6, 0, 0, 0, 0x80, 0xD2, 0x75, 0x42};
  std::ranges::copy(header, bomb.begin() + 16);
  EXPECT_ANY_THROW(ImageFile::Decode(bomb));
}

TEST(ImageFile, AFileThatIsMissingShowsACard) {
  const auto texture = ImageFile::Load("nowhere/photo.jpg");
  EXPECT_EQ(texture->At(texture->Size() / 5).a, 1);
}

}  // namespace
}  // namespace engine
