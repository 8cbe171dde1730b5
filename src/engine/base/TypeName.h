#pragma once

#include <string_view>

namespace engine {

/// The name of a type as it is written in the code: "ZM::Base::GenericPopup".
template <class T>
constexpr std::string_view TypeName() {
  std::string_view text = __PRETTY_FUNCTION__;  // "… TypeName() [T = ZM::Base::GenericPopup]"
  text.remove_prefix(text.find("T = ") + 4);
  return text.substr(0, text.rfind(']'));
}

/// The last part of such a name: "GenericPopup".
constexpr std::string_view ShortName(std::string_view name) {
  const auto colon = name.rfind(':');
  return colon == std::string_view::npos ? name : name.substr(colon + 1);
}

}  // namespace engine
