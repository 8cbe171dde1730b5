#include "engine/files/TemporaryFolder.h"

#include <cerrno>
#include <cstdlib>

namespace engine {

TemporaryFolder::TemporaryFolder() {
  std::string name = std::filesystem::temp_directory_path() / "inkleaf-XXXXXX";
  if (!mkdtemp(name.data())) throw std::filesystem::filesystem_error(name, {errno, std::generic_category()});
  path = name;
}

TemporaryFolder::~TemporaryFolder() {
  std::error_code ignored;
  std::filesystem::remove_all(path, ignored);
}

}  // namespace engine
