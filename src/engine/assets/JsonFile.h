#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <string_view>

namespace boost::json {
class value;
}

namespace engine {

/// Parses JSON with comments and trailing commas, as our own files have them. Where it is none, the log
/// gets the name with line and column, and none comes back. A broken character costs only itself.
std::shared_ptr<const boost::json::value> ParseJson(std::string_view text, const std::string& name);
std::shared_ptr<const boost::json::value> ParseJsonFile(const std::filesystem::path& file, const std::string& name);

/// Without a byte-order mark, and with U+FFFD for each broken character: half an emoji, escaped or not.
std::string MendedJson(std::string_view text);

}  // namespace engine
