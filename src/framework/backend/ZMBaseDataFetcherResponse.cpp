#include "framework/backend/ZMBaseDataFetcherResponse.h"

#include <boost/json/basic_parser_impl.hpp>

#include <limits>

namespace ZM::Base {
namespace {

using Error = boost::system::error_code;

/// Hears each piece of an answer and keeps the three that stand at its top.
struct TopFields {
  static constexpr std::size_t max_array_size = std::numeric_limits<std::size_t>::max();
  static constexpr std::size_t max_object_size = max_array_size;
  static constexpr std::size_t max_string_size = max_array_size;
  static constexpr std::size_t max_key_size = max_array_size;

  ZMBaseDataFetcherResponse response;
  int depth = 0;
  std::string key, text;

  bool IsAtTop(std::string_view name) const { return depth == 1 && key == name; }
  bool Down() { return ++depth; }
  bool Up() { return --depth, true; }
  bool Add(std::string& to, std::string_view part) {
    if (depth == 1) to += part;
    return true;
  }

  bool on_document_begin(Error&) { return true; }
  bool on_document_end(Error&) { return true; }
  bool on_object_begin(Error&) { return Down(); }
  bool on_object_end(std::size_t, Error&) { return Up(); }
  bool on_array_begin(Error&) { return Down(); }
  bool on_array_end(std::size_t, Error&) { return Up(); }

  bool on_key_part(std::string_view part, std::size_t size, Error&) {
    if (size == part.size() && depth == 1) key.clear();  // its first part
    return Add(key, part);
  }
  bool on_key(std::string_view part, std::size_t size, Error& error) { return on_key_part(part, size, error); }
  bool on_string_part(std::string_view part, std::size_t, Error&) { return Add(text, part); }
  bool on_string(std::string_view part, std::size_t, Error&) {
    Add(text, part);
    if (IsAtTop("msg")) response.msg = text;
    if (IsAtTop("message")) response.message = text;
    text.clear();
    return true;
  }

  bool on_number_part(std::string_view, Error&) { return true; }
  bool on_int64(std::int64_t number, std::string_view, Error&) {
    if (IsAtTop("code") && std::in_range<int>(number)) response.code = static_cast<int>(number);
    return true;
  }
  bool on_uint64(std::uint64_t, std::string_view, Error&) { return true; }
  bool on_double(double, std::string_view, Error&) { return true; }
  bool on_bool(bool, Error&) { return true; }
  bool on_null(Error&) { return true; }
  bool on_comment_part(std::string_view, Error&) { return true; }
  bool on_comment(std::string_view, Error&) { return true; }
};

}  // namespace

ZMBaseDataFetcherResponse ZMBaseDataFetcherResponse::Read(std::string_view answer) {
  boost::json::parse_options options;
  options.max_depth = 100;
  boost::json::basic_parser<TopFields> parser(options);
  Error error;
  const std::size_t read = parser.write_some(false, answer.data(), answer.size(), error);
  if (!error && read < answer.size()) error = boost::json::error::extra_data;
  if (error) throw boost::system::system_error(error);
  return parser.handler().response;
}

}  // namespace ZM::Base
