#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace backend {

/// Returns the whole file, or null if there is no such file. If it can't be read now, for instance without free file
/// handles, this throws std::system_error, which answers the call with 503.
std::optional<std::string> ReadFile(const std::filesystem::path& path);
/// Reads a large file in pieces. Returns whether there is such a file.
bool ReadFile(const std::filesystem::path& path, const std::function<void(std::string_view)>& take);

}  // namespace backend
