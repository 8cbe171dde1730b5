/*
 * Decodes a PNG, turns it into a grey image and returns the text of the first symbol that zbar
 * finds.
 */
#include "support/QrCode.h"

#include "engine/drawing/ImageFile.h"

#include <zbar.h>

#include <vector>

std::string ReadQrCode(std::span<const std::uint8_t> png) {
  const engine::Texture picture = engine::ImageFile::Decode(png);
  const glm::ivec2 size = picture.Size();
  std::vector<std::uint8_t> grey;
  // Rows are copied from last to first, and one byte of each pixel's four serves as its grey.
  for (int y = size.y - 1; y >= 0; --y) {
    for (int x = 0; x < size.x; ++x) grey.push_back(picture.Bytes()[4 * (y * size.x + x)]);
  }
  zbar::ImageScanner scanner;
  zbar::Image image(size.x, size.y, "Y800", grey.data(), grey.size());
  scanner.scan(image);
  const auto first = image.symbol_begin();
  return first == image.symbol_end() ? "" : first->get_data();
}
