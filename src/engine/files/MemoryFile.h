#pragma once

#include <filesystem>

namespace engine {

/// A file in memory, for content that is read through a path but must not stay on the disk. The path is only valid in
/// this process, and as long as this object exists.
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
