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
/// gets the name with line and column, and none comes back.
std::shared_ptr<const boost::json::value> ParseJson(std::string_view text, const std::string& name);
std::shared_ptr<const boost::json::value> ParseJsonFile(const std::filesystem::path& file, const std::string& name);

}  // namespace engine
