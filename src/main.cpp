#include "account/desk/OutsideWorld.h"
#include "devtools/studio/FilmStudio.h"
#include "engine/assets/Resources.h"
#include "engine/base/Log.h"
#include "engine/fields/ClassListing.h"
#include "engine/fields/Classes.h"
#include "engine/files/Files.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/loop/MainLoop.h"
#include "framework/testmode/NativeTestModeCompanion.h"

#include <malloc.h>
#include <sys/prctl.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <cstdlib>

using namespace engine;

namespace {

constexpr int kBroke = 1, kWrongUse = 2;

// Set by ./run. An argument would show the key to all users of this machine.
constexpr const char *kLocalBackend = "BACKEND_ADDRESS", *kPostKey = "BACKEND_POST_KEY";

void TakePostKey() {
  if (const char* key = std::getenv(kPostKey)) ZM::Account::OutsideWorld::Instance().key = key;
}

/// Only a run that stays may say it: a second start calls the first window, and its backend ends with it.
void TellOfPages() {
  std::fputs("What the backend receives, and sends to families:\n", stderr);
  for (const char* page : {"/post", "/wechat/", "/reports", "/analytics"}) {
    std::fprintf(stderr, "  %s%s?key=%s\n", std::getenv(kLocalBackend), page,
                 ZM::Account::OutsideWorld::Instance().key.c_str());
  }
}

std::string Run(RunOptions options) {
  if (options.backend.empty()) {
    if (const char* address = std::getenv(kLocalBackend)) {
      prctl(PR_SET_PDEATHSIG, SIGTERM);  // without ./run there is no backend either
      options.backend = address;
      options.prepare.push_back(TakePostKey);
      if (options.script.empty()) options.prepare.push_back(TellOfPages);
    }
  }
  log::SetEchoMessages(options.log);
  std::optional<TemporaryFolder> newDevice;
  if (!options.data.empty()) {
    Files::SetDataFolder(options.data);
  } else if (!options.script.empty()) {
    Files::SetDataFolder(newDevice.emplace().Path());  // it begins like the first run, and leaves nothing behind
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

int main(int count, char** arguments) {
  // Left to itself the C library gives each worker and decoder a heap, and each of these keeps all that it once needed.
  mallopt(M_ARENA_MAX, 1);
  // Pixels come and go by the megabyte, and fresh memory from the system is slow.
  mallopt(M_MMAP_THRESHOLD, 16 << 20);
  mallopt(M_TRIM_THRESHOLD, 32 << 20);
  try {
    const RunOptions options = RunOptions::Read({arguments + 1, arguments + count});
    if (options.help) {
      RegisterAllClasses();  // each brings its script commands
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
    std::fprintf(stderr, "%s\n./run --help lists all options\n", error.what());
    return kWrongUse;
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return kBroke;
  }
}
