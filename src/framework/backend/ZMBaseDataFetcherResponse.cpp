/*
 * Turns the backend's text into a shared JSON document and copies out the few fields that tell
 * whether the request worked. The text is parsed as it is first, and only after an error is it
 * mended and parsed again; if that fails too, the result has a fault and no document.
 */
#include "framework/backend/ZMBaseDataFetcherResponse.h"

#include "engine/assets/JsonFile.h"

#include <boost/json.hpp>

#include <utility>

namespace ZM::Base {

namespace json = boost::json;

ZMBaseDataFetcherResponse ZMBaseDataFetcherResponse::Read(std::string_view answer) {
  ZMBaseDataFetcherResponse response;
  json::parse_options options;
  options.max_depth = 100;
  boost::system::error_code error;
  // The parsed answer is in one block of memory, which the last owner can release quickly on any thread.
  const auto parse = [&](std::string_view text) {
    return std::make_shared<const json::value>(
        json::parse(text, error, json::make_shared_resource<json::monotonic_resource>(), options));
  };
  auto parsed = parse(answer);
  if (error) parsed = parse(engine::MendedJson(answer));
  if (error) {
    response.fault = error.message();
    return response;
  }
  if (const json::object* top = parsed->if_object()) {
    for (const auto& [key, value] : *top) {
      if (key == "msg" && value.is_string()) response.msg = value.get_string();
      if (key == "message" && value.is_string()) response.message = value.get_string();
      // A code that is missing, is text, or doesn't fit an int, such as 3000000000, leaves -1,
      // which the fetcher treats as a failure.
      if (key == "code" && value.is_int64() && std::in_range<int>(value.get_int64()))
        response.code = static_cast<int>(value.get_int64());
    }
  }
  response.document = std::move(parsed);
  return response;
}

}  // namespace ZM::Base
