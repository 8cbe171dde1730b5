#include "engine/drawing/SvgReader.h"

#include <cstddef>
#include <cstdint>
#include <exception>
#include <string_view>

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  const std::string_view text(reinterpret_cast<const char*>(data), size);
  for (engine::SvgParts parts : {engine::SvgParts::One, engine::SvgParts::Groups}) {
    try {
      engine::ReadSvg(text, parts);
    } catch (const std::exception&) {
      // A message is the right answer to broken files.
    }
  }
  return 0;
}
