#include "engine/assets/JsonFile.h"

#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "engine/files/Files.h"

#include <boost/json.hpp>

#include <algorithm>

namespace engine {

std::string MendedJson(std::string_view text) {
  std::string mended = utf8::Mended(text.substr(text.starts_with("\uFEFF") ? 3 : 0));
  const auto isHalf = [&mended](std::size_t at, std::string_view kinds) {
    return at + 6 <= mended.size() && mended.compare(at, 2, "\\u") == 0 && (mended[at + 2] | 32) == 'd' &&
           kinds.find(static_cast<char>(mended[at + 3] | 32)) != kinds.npos;
  };
  for (std::size_t at = mended.find('\\'); at != mended.npos; at = mended.find('\\', at + 2)) {
    if (isHalf(at, "89ab") && isHalf(at + 6, "cdef")) {
      at += 6;
    } else if (isHalf(at, "89abcdef")) {
      mended.replace(at + 2, 4, "fffd");
    }
  }
  return mended;
}

std::shared_ptr<const boost::json::value> ParseJson(std::string_view text, const std::string& name) {
  boost::json::parse_options options;
  options.allow_comments = true;
  options.allow_trailing_commas = true;
  options.allow_invalid_utf8 = false;
  options.max_depth = 100;
  boost::system::error_code error;
  std::size_t read = 0;
  const auto parse = [&]() -> std::shared_ptr<const boost::json::value> {
    boost::json::stream_parser parser({}, options);
    read = parser.write_some(text.data(), text.size(), error);
    if (!error && read < text.size()) error = boost::json::error::extra_data;
    if (!error) parser.finish(error);
    return error ? nullptr : std::make_shared<const boost::json::value>(parser.release());
  };
  if (auto value = parse()) return value;
  const std::string mended = MendedJson(text);
  if (mended != text) {
    text = mended;
    if (auto value = parse()) return value;
  }
  read = std::min(read, text.size());
  const auto line = 1 + std::count(text.begin(), text.begin() + static_cast<std::ptrdiff_t>(read), '\n');
  const auto lineStart = text.substr(0, read).rfind('\n');
  const auto column = read - (lineStart == std::string_view::npos ? 0 : lineStart + 1) + 1;
  log::Error("{}:{}:{}: {}", name, line, column, error.message());
  return nullptr;
}

std::shared_ptr<const boost::json::value> ParseJsonFile(const std::filesystem::path& file, const std::string& name) {
  const auto text = Files::ReadText(file);
  if (!text) {
    log::Error("{}: can't be read", name);
    return nullptr;
  }
  return ParseJson(*text, name);
}

}  // namespace engine
