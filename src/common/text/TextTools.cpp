#include "common/text/TextTools.h"

#include <charconv>

namespace Inkleaf {

std::vector<std::string> Split(std::string_view text, std::initializer_list<std::string_view> separators) {
  std::vector<std::string> pieces;
  std::size_t start = 0;
  for (std::size_t at = 0; at < text.size();) {
    std::size_t length = 0;
    for (const std::string_view separator : separators) {
      if (text.substr(at).starts_with(separator)) length = separator.size();
    }
    if (length == 0) {
      ++at;
      continue;
    }
    pieces.emplace_back(text.substr(start, at - start));
    start = at += length;
  }
  pieces.emplace_back(text.substr(start));
  return pieces;
}

std::string_view Trimmed(std::string_view text) {
  constexpr std::string_view blanks = " \t\r\n";
  const auto first = text.find_first_not_of(blanks);
  return first == std::string_view::npos ? std::string_view()
                                         : text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

namespace {

template <class T>
std::optional<T> Read(std::string_view text) {
  text = Trimmed(text);
  if (text.starts_with('+')) text.remove_prefix(1);
  T value{};
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  return error == std::errc() && end == text.data() + text.size() && !text.empty() ? std::optional(value)
                                                                                   : std::nullopt;
}

}  // namespace

std::optional<double> ReadNumber(std::string_view text) { return Read<double>(text); }
std::optional<int> ReadInteger(std::string_view text) { return Read<int>(text); }

}  // namespace Inkleaf
