#include "engine/drawing/ImageFile.h"

#include "engine/base/Log.h"
#include "engine/drawing/Placeholder.h"
#include "engine/drawing/SvgPixels.h"
#include "engine/files/Files.h"

#include <fmt/format.h>
#include <jpeglib.h>
#include <png.h>

#include <algorithm>
#include <csetjmp>
#include <cstdio>
#include <stdexcept>

namespace engine {
namespace {

Texture FromRows(int width, int height, const std::vector<std::uint8_t>& rowsFromBelow) {
  Texture texture({width, height});
  texture.SetBytes(rowsFromBelow);
  return texture;
}

void CheckSize(std::int64_t width, std::int64_t height) {
  if (width > Texture::kLargestSide || height > Texture::kLargestSide || width * height > ImageFile::kMostPixels) {
    throw std::runtime_error(fmt::format("{} by {} pixels are too many", width, height));
  }
}

/// Each new pixel is the mean of a square of pixels, weighted by their alpha.
Texture Shrunk(glm::ivec2 size, const std::vector<std::uint8_t>& rows, int shrink) {
  if (shrink == 1) return FromRows(size.x, size.y, rows);
  const glm::ivec2 small = (size + shrink - 1) / shrink;
  std::vector<std::uint8_t> means;
  for (int y = 0; y < small.y; ++y) {
    for (int x = 0; x < small.x; ++x) {
      const glm::ivec2 first = glm::ivec2(x, y) * size / small, end = glm::ivec2(x + 1, y + 1) * size / small;
      int sums[4] = {};
      for (int row = first.y; row < end.y; ++row) {
        for (int column = first.x; column < end.x; ++column) {
          const std::uint8_t* pixel = &rows[(std::size_t(row) * size.x + column) * 4];
          for (int part = 0; part < 3; ++part) sums[part] += pixel[part] * pixel[3];
          sums[3] += pixel[3];
        }
      }
      for (int part = 0; part < 3; ++part) means.push_back(sums[part] / std::max(sums[3], 1));
      means.push_back(sums[3] / ((end.x - first.x) * (end.y - first.y)));
    }
  }
  return FromRows(small.x, small.y, means);
}

constexpr int kSizeOnly = 0;  // a value for `shrink`: only reads the size, and the texture gets no pixels

Texture DecodePng(std::span<const std::uint8_t> file, int shrink) {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  if (!png_image_begin_read_from_memory(&image, file.data(), file.size())) {
    throw std::runtime_error(fmt::format("the PNG file is broken: {}", image.message));
  }
  try {
    CheckSize(image.width, image.height);
    const glm::ivec2 size(image.width, image.height);
    if (shrink == kSizeOnly) {
      png_image_free(&image);
      return Texture(size, Texture::Source());
    }
    image.format = PNG_FORMAT_RGBA;
    std::vector<std::uint8_t> rows(PNG_IMAGE_SIZE(image));
    const auto stride = -static_cast<png_int_32>(PNG_IMAGE_ROW_STRIDE(image));  // the top row comes last
    if (!png_image_finish_read(&image, nullptr, rows.data(), stride, nullptr)) {
      throw std::runtime_error(fmt::format("the PNG file is broken: {}", image.message));
    }
    return Shrunk(size, rows, shrink);
  } catch (...) {
    png_image_free(&image);
    throw;
  }
}

// A progressive JPEG is completely in memory while it is decoded, and each of its scans takes time.
constexpr std::int64_t kMostProgressivePixels = 32 << 20;
constexpr int kMostScans = 200;

struct JpegErrors {
  jpeg_error_mgr manager;
  std::jmp_buf exit;
  char message[JMSG_LENGTH_MAX];
};

/// Must not have local objects with destructors, because errors leave it by longjmp.
bool ReadJpeg(std::span<const std::uint8_t> file, jpeg_decompress_struct& jpeg, JpegErrors& errors,
              jpeg_progress_mgr& progress, int shrink, std::vector<std::uint8_t>& rows) {
  if (setjmp(errors.exit)) return false;
  jpeg_create_decompress(&jpeg);
  jpeg.progress = &progress;
  jpeg_mem_src(&jpeg, file.data(), file.size());
  jpeg_save_markers(&jpeg, JPEG_APP0 + 1, 0xFFFF);  // for OrientationOf
  jpeg_read_header(&jpeg, TRUE);
  jpeg.out_color_space = JCS_EXT_RGBA;
  for (jpeg.scale_denom = std::max(shrink, 1); jpeg.scale_denom < 8; jpeg.scale_denom *= 2) {
    jpeg_calc_output_dimensions(&jpeg);
    if (std::max(jpeg.output_width, jpeg.output_height) <= Texture::kLargestSide &&
        std::int64_t(jpeg.output_width) * jpeg.output_height <= ImageFile::kMostPixels) {
      break;
    }
  }
  jpeg_calc_output_dimensions(&jpeg);
  const std::int64_t pixels = std::int64_t(jpeg.image_width) * jpeg.image_height;
  if (std::int64_t(jpeg.output_width) * jpeg.output_height > ImageFile::kMostPixels ||
      (jpeg_has_multiple_scans(&jpeg) && pixels > kMostProgressivePixels)) {
    std::snprintf(errors.message, sizeof errors.message, "%u by %u pixels are too many", jpeg.image_width,
                  jpeg.image_height);
    return false;
  }
  if (shrink == kSizeOnly) return true;
  jpeg_start_decompress(&jpeg);
  const std::size_t stride = std::size_t(jpeg.output_width) * 4;
  rows.resize(stride * jpeg.output_height);
  while (jpeg.output_scanline < jpeg.output_height) {
    JSAMPROW row = &rows[stride * (jpeg.output_height - 1 - jpeg.output_scanline)];
    jpeg_read_scanlines(&jpeg, &row, 1);
  }
  return true;
}

/// Returns how the camera was held, in the numbers of the Exif standard. 1 is upright.
int OrientationOf(const jpeg_decompress_struct& jpeg) {
  using namespace std::literals;
  for (const auto* marker = jpeg.marker_list; marker; marker = marker->next) {
    const std::string_view exif(reinterpret_cast<const char*>(marker->data), marker->data_length);
    // What stands before the number, in either byte order.
    for (const std::string_view entry : {"\x12\x01\x03\0\x01\0\0\0"sv, "\x01\x12\0\x03\0\0\0\x01\0"sv}) {
      const std::size_t at = exif.find(entry);
      if (at < exif.size() - entry.size()) return std::clamp<int>(exif[at + entry.size()], 1, 8);
    }
  }
  return 1;
}

Texture Upright(glm::ivec2 stored, const std::vector<std::uint8_t>& rows, int orientation) {
  if (orientation == 1) return FromRows(stored.x, stored.y, rows);
  const bool liesOnSide = orientation >= 5;
  const bool flipsX = orientation == 2 || orientation == 3 || orientation == 5 || orientation == 6;
  const bool flipsY = orientation == 3 || orientation == 4 || orientation == 5 || orientation == 8;
  const glm::ivec2 size = liesOnSide ? glm::ivec2(stored.y, stored.x) : stored;
  std::vector<std::uint8_t> upright;
  upright.reserve(rows.size());
  for (int y = 0; y < size.y; ++y) {
    for (int x = 0; x < size.x; ++x) {
      glm::ivec2 from = liesOnSide ? glm::ivec2(y, x) : glm::ivec2(x, y);
      if (flipsX) from.x = stored.x - 1 - from.x;
      if (flipsY) from.y = stored.y - 1 - from.y;
      const auto pixel = rows.begin() + (std::ptrdiff_t(from.y) * stored.x + from.x) * 4;
      upright.insert(upright.end(), pixel, pixel + 4);
    }
  }
  return FromRows(size.x, size.y, upright);
}

Texture DecodeJpeg(std::span<const std::uint8_t> file, int shrink) {
  jpeg_decompress_struct jpeg{};
  JpegErrors errors{};
  jpeg.err = jpeg_std_error(&errors.manager);
  errors.manager.output_message = [](j_common_ptr) {};
  errors.manager.error_exit = [](j_common_ptr info) {
    auto* self = reinterpret_cast<JpegErrors*>(info->err);
    info->err->format_message(info, self->message);
    std::longjmp(self->exit, 1);
  };
  jpeg_progress_mgr progress{};
  progress.progress_monitor = [](j_common_ptr info) {
    if (reinterpret_cast<j_decompress_ptr>(info)->input_scan_number <= kMostScans) return;
    auto* self = reinterpret_cast<JpegErrors*>(info->err);
    std::snprintf(self->message, sizeof self->message, "it has more than %d scans", kMostScans);
    std::longjmp(self->exit, 1);
  };
  std::vector<std::uint8_t> rows;
  const bool read = ReadJpeg(file, jpeg, errors, progress, shrink, rows);
  const glm::ivec2 size(jpeg.output_width, jpeg.output_height);
  const int orientation = OrientationOf(jpeg);
  jpeg_destroy_decompress(&jpeg);
  if (!read) throw std::runtime_error(fmt::format("the JPEG file can't be read: {}", errors.message));
  if (shrink != kSizeOnly) return Upright(size, rows, orientation);
  return Texture(orientation >= 5 ? glm::ivec2(size.y, size.x) : size, Texture::Source());
}

Texture Placeholder(const std::string& name, const std::exception& error) {
  log::Error("ImageFile: {}: {}", name, error.what());
  return *DrawSvgPixels(kPlaceholderSvg, {.size = {100, 100}, .pixels = {256, 256}}).texture;
}

Texture Read(const std::string& path, int shrink) {
  try {
    const auto bytes = Files::ReadBytes(path);
    if (!bytes) throw std::runtime_error("a PNG or JPEG file was expected, and none can be read");
    return ImageFile::Decode(*bytes, shrink);
  } catch (const std::exception& error) {
    return Placeholder(path, error);
  }
}

}  // namespace

std::shared_ptr<Texture> ImageFile::Load(const std::string& path) { return std::make_shared<Texture>(Read(path, 1)); }

std::shared_ptr<Texture> ImageFile::Open(const std::string& path) {
  Texture head = Read(path, kSizeOnly);
  if (!head.Bytes().empty()) return std::make_shared<Texture>(std::move(head));  // the placeholder for a broken file
  return std::make_shared<Texture>(head.Size(), [path](int shrink) { return Read(path, shrink); });
}

std::shared_ptr<Texture> ImageFile::Open(std::vector<std::uint8_t> file) {
  const auto kept = std::make_shared<const std::vector<std::uint8_t>>(std::move(file));
  return std::make_shared<Texture>(Decode(*kept, kSizeOnly).Size(), [kept](int shrink) {
    try {
      return Decode(*kept, shrink);
    } catch (const std::exception& error) {
      return Placeholder("a download", error);
    }
  });
}

bool ImageFile::IsPicture(std::span<const std::uint8_t> file) {
  try {
    Decode(file, kSizeOnly);
    return true;
  } catch (const std::runtime_error&) {
    return false;
  }
}

Texture ImageFile::Decode(std::span<const std::uint8_t> file, int shrink) {
  const std::string_view start(reinterpret_cast<const char*>(file.data()), std::min<std::size_t>(file.size(), 4));
  if (start == "\x89PNG") return DecodePng(file, shrink);
  if (start.starts_with("\xFF\xD8")) return DecodeJpeg(file, shrink);
  throw std::runtime_error(fmt::format("a PNG or JPEG file was expected, not {} bytes of something else", file.size()));
}

std::vector<std::uint8_t> ImageFile::EncodePng(const Texture& texture) {
  if (texture.IsYuv()) return EncodePng(texture.AsRgba());
  const glm::ivec2 size = texture.Size();
  std::vector<std::uint8_t> rows(std::size_t(size.x) * size.y * 4);
  const bool premultiplied = texture.AlphaKind() == Texture::Alpha::Premultiplied;
  const std::span<const std::uint8_t> bytes = texture.Bytes();
  for (std::size_t i = 0; i < rows.size(); i += 4) {
    if (texture.PixelFormat() == Texture::Format::Coverage) {
      rows[i] = rows[i + 1] = rows[i + 2] = 255, rows[i + 3] = bytes[i / 4];
      continue;
    }
    const int alpha = bytes[i + 3];
    for (int k = 0; k < 3; ++k) {
      rows[i + k] = premultiplied && alpha ? std::min(255, (bytes[i + k] * 255 + alpha / 2) / alpha) : bytes[i + k];
    }
    rows[i + 3] = alpha;
  }
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = size.x, image.height = size.y;
  image.format = PNG_FORMAT_RGBA;
  image.flags = PNG_IMAGE_FLAG_FAST;
  const png_int_32 stride = -size.x * 4;                    // the top row is the last one
  png_alloc_size_t length = PNG_IMAGE_PNG_SIZE_MAX(image);  // the exact size would need a second compression
  std::vector<std::uint8_t> file(length);
  if (!png_image_write_to_memory(&image, file.data(), &length, 0, rows.data(), stride, nullptr)) {
    throw std::runtime_error(fmt::format("PNG: {}", image.message));
  }
  return {file.data(), file.data() + length};
}

}  // namespace engine
