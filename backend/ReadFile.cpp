#include "ReadFile.h"

#include <array>
#include <cerrno>
#include <cstdio>
#include <memory>
#include <system_error>

namespace backend {

std::optional<std::string> ReadFile(const std::filesystem::path& path) {
  std::string text;
  return ReadFile(path, [&](std::string_view piece) { text += piece; }) ? std::optional(std::move(text)) : std::nullopt;
}

bool ReadFile(const std::filesystem::path& path, const std::function<void(std::string_view)>& take) {
  const std::unique_ptr<std::FILE, int (*)(std::FILE*)> file(std::fopen(path.c_str(), "rbe"), std::fclose);
  std::array<char, 1 << 16> piece;
  while (const std::size_t size = file ? std::fread(piece.data(), 1, piece.size(), file.get()) : 0) {
    take({piece.data(), size});
  }
  if (file && !std::ferror(file.get())) return true;
  const std::error_code error(errno, std::generic_category());
  for (const auto missing : {std::errc::no_such_file_or_directory, std::errc::not_a_directory,
                             std::errc::is_a_directory, std::errc::filename_too_long}) {
    if (error == missing) return false;
  }
  throw std::system_error(error, "can't read " + path.string());
}

}  // namespace backend
