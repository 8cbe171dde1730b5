#include "engine/drawing/ImageFile.h"

#include <cstddef>
#include <cstdint>
#include <exception>

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  try {
    engine::ImageFile::Decode({data, size});
  } catch (const std::exception&) {
    // A message is the right answer to broken files.
  }
  return 0;
}
