#pragma once

#include <filesystem>

namespace engine {

/// A file that lies in memory, not on the disk, for what is read through a path but must not stay on the device. The
/// path is this process's own, and good for as long as the object lives.
class MemoryFile {
 public:
  MemoryFile();
  ~MemoryFile();
  MemoryFile(const MemoryFile&) = delete;

  int Handle() const { return handle; }
  std::filesystem::path Path() const { return "/proc/self/fd/" + std::to_string(handle); }

 private:
  int handle;
};

}  // namespace engine
