#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace backend {

/// A whole file. Returns null only if there is none: one that can't be read now, as when the backend has no file handle
/// left, throws std::system_error, which answers the call with 503.
std::optional<std::string> ReadFile(const std::filesystem::path& path);
/// The same in pieces, for large files. Returns whether there is one.
bool ReadFile(const std::filesystem::path& path, const std::function<void(std::string_view)>& take);

}  // namespace backend
