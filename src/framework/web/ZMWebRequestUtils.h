#pragma once

#include "engine/web/WebRequest.h"

#include <map>
#include <string>
#include <variant>

namespace ZM::Base {

/// Functions for addresses and their queries.
struct ZMWebRequestUtils {
  /// The given parameters come first and replace those of the same name. Values are escaped, except that of "q".
  static std::string AddParametersToUrl(const std::string& address, const engine::WebFields& parameters);
  static engine::WebFields GetUrlParameters(std::string_view address);

  using Value = std::variant<std::monostate, std::string, bool, int, double>;
  /// {"name":"Mia","age":5}; a missing value is an empty text.
  static std::string DictionaryToJSONString(const std::map<std::string, Value>& dictionary);
};

}  // namespace ZM::Base
