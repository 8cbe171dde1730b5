#pragma once

#include <charconv>
#include <cmath>
#include <string_view>

namespace engine {

/// Reads a list of numbers, separated by spaces, commas or nothing at all ("1-2.5.5").
class NumberScanner {
 public:
  explicit NumberScanner(std::string_view text) : at(text.data()), end(text.data() + text.size()) {}

  bool AtEnd() {
    SkipGaps();
    return at == end;
  }
  char Peek() {
    SkipGaps();
    return at == end ? '\0' : *at;
  }
  void Skip() { ++at; }

  bool Read(double& number) {
    SkipGaps();
    const char* from = at;
    if (from != end && *from == '+') ++from;
    const char* digits = from != end && *from == '-' && from == at ? from + 1 : from;
    // from_chars also takes "inf" and "nan".
    if (digits == end || !(*digits == '.' || (*digits >= '0' && *digits <= '9'))) return false;
    const auto result = std::from_chars(from, end, number);
    if (result.ec == std::errc::invalid_argument) return false;
    if (result.ec == std::errc::result_out_of_range) number = 0;
    at = result.ptr;
    return true;
  }
  template <class... More>
  bool Read(double& first, More&... more) {
    return Read(first) && Read(more...);
  }

  /// The flags of an arc need no space between them.
  bool ReadFlag(bool& flag) {
    const char c = Peek();
    if (c != '0' && c != '1') return false;
    flag = c == '1';
    Skip();
    return true;
  }

  std::string_view Rest() const { return {at, end}; }

 private:
  void SkipGaps() {
    while (at != end && (*at == ' ' || *at == ',' || (*at >= '\t' && *at <= '\r'))) ++at;
  }

  const char* at;
  const char* end;
};

}  // namespace engine
