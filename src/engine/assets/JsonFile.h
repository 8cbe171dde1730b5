#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <string_view>

namespace boost::json {
class value;
}

namespace engine {

/// Parses JSON with comments and trailing commas. If the text is invalid, it logs the name with line and column and
/// returns null. Invalid characters are replaced.
std::shared_ptr<const boost::json::value> ParseJson(std::string_view text, const std::string& name);
std::shared_ptr<const boost::json::value> ParseJsonFile(const std::filesystem::path& file, const std::string& name);

/// Returns the text without a byte-order mark, and with U+FFFD for each invalid character, also for half of a surrogate
/// pair.
std::string MendedJson(std::string_view text);

}  // namespace engine
