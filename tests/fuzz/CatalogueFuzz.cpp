#include "engine/base/Log.h"
#include "engine/files/Files.h"
#include "engine/remote/RemoteCatalogue.h"

#include <cstddef>
#include <cstdint>
#include <cstdlib>
#include <exception>
#include <string>
#include <string_view>
#include <vector>

/// Whatever a catalogue says, its bundles stay in their folder.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  engine::log::SetEcho(false);
  try {
    const engine::RemoteCatalogue catalogue(std::string_view(reinterpret_cast<const char*>(data), size));
    for (const auto& bundle : catalogue.AllBundles()) {
      if (!engine::Files::Inside("kept", bundle->name + "/" + bundle->digest)) std::abort();
      for (const auto& file : bundle->files) {
        if (!engine::Files::Inside("kept", file.path)) std::abort();
      }
    }
    for (const char* address : {"Course/lessons/Pond.template", "a", ""}) {
      if (catalogue.Knows(address)) catalogue.BundlesOf(std::vector<std::string>{address});
    }
  } catch (const std::exception&) {
    // A message is the right answer to broken files.
  }
  return 0;
}
