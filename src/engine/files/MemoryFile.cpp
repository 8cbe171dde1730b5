#include "engine/files/MemoryFile.h"

#include <sys/mman.h>
#include <unistd.h>

#include <cerrno>
#include <system_error>

namespace engine {

MemoryFile::MemoryFile() : handle(memfd_create("inkleaf", MFD_CLOEXEC)) {
  if (handle < 0) throw std::system_error(errno, std::generic_category(), "a file in memory");
}

MemoryFile::~MemoryFile() { close(handle); }

}  // namespace engine
