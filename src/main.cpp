#include "devtools/studio/FilmStudio.h"
#include "engine/assets/Resources.h"
#include "engine/base/Log.h"
#include "engine/fields/ClassListing.h"
#include "engine/fields/Classes.h"
#include "engine/files/Files.h"
#include "engine/loop/MainLoop.h"
#include "framework/testmode/NativeTestModeCompanion.h"

#include <malloc.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>

using namespace engine;

namespace {

constexpr int kBroke = 1, kWrongUse = 2;

/// A run that plays itself begins like the first one on a new device, and leaves nothing behind.
class NewDevice {
 public:
  NewDevice() {
    std::string name = std::filesystem::temp_directory_path() / "inkleaf-run-XXXXXX";
    if (!mkdtemp(name.data())) throw std::runtime_error("no folder for the run's data");
    Files::SetDataFolder(folder = name);
  }
  ~NewDevice() {
    std::error_code ignored;
    std::filesystem::remove_all(folder, ignored);
  }

 private:
  std::filesystem::path folder;
};

std::string Run(RunOptions options) {
  if (options.backend.empty()) {
    if (const char* address = std::getenv("BACKEND_ADDRESS")) options.backend = address;
  }
  log::SetEchoMessages(options.log);
  std::optional<NewDevice> device;
  if (!options.data.empty()) {
    Files::SetDataFolder(options.data);
  } else if (options.headless) {
    device.emplace();
  } else if (!options.ownFolder.empty()) {
    Files::SetDataFolder(Files::DataFolder() / options.ownFolder);
  }
  if (options.testMode) options.prepare.push_back(ZM::Base::NativeTestModeCompanion::EnableTestMode);
  Files::ProtectDataFolder();
  Resources::AddShipped();
  RegisterAllClasses();
  if (options.film.empty()) return MainLoop(options).Run();
  Inkleaf::FilmStudio::Shoot(options);
  return "";
}

}  // namespace

int main(int count, char** words) {
  // Left to itself the C library gives each worker and decoder a heap, and each of these keeps all that it once needed.
  mallopt(M_ARENA_MAX, 1);
  // Pixels come and go by the megabyte, and fresh memory from the system is slow.
  mallopt(M_MMAP_THRESHOLD, 16 << 20);
  mallopt(M_TRIM_THRESHOLD, 32 << 20);
  try {
    const RunOptions options = RunOptions::Read({words + 1, words + count});
    if (options.help) {
      RegisterAllClasses();  // each brings its words of scripts
      std::fputs(RunOptions::Usage().c_str(), stdout);
      return 0;
    }
    if (!options.describe.empty()) {
      RegisterAllClasses();
      std::fputs(ClassListing(options.describe).c_str(), stdout);
      return 0;
    }
    const std::string broken = Run(options);
    if (broken.empty()) return 0;
    std::fprintf(stderr, "%s\n", broken.c_str());
    return kBroke;
  } catch (const UsageError& error) {
    std::fprintf(stderr, "%s\n\n%s", error.what(), RunOptions::Usage().c_str());
    return kWrongUse;
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return kBroke;
  }
}
