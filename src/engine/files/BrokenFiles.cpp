#include "engine/files/BrokenFiles.h"

#include "engine/base/Log.h"
#include "engine/scene/World.h"

#include <utility>

namespace engine {
namespace {

struct News {
  bool isThere = false;
};

}  // namespace

void BrokenFiles::SetAside(const std::filesystem::path& file) {
  std::error_code error;
  std::filesystem::path aside;
  for (int number = 1; aside.empty() || std::filesystem::exists(aside, error); ++number) {
    aside = file.string() + ".broken" + std::to_string(number);
  }
  std::filesystem::rename(file, aside, error);
  log::Error("{} is broken, and is set aside as {}", file.filename().string(), aside.filename().string());
  World::Get().Part<News>().isThere = true;
}

bool BrokenFiles::TakeNews() { return std::exchange(World::Get().Part<News>().isThere, false); }

}  // namespace engine
