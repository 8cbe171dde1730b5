#include "framework/data/ZMBaseCountryCode.h"

#include "engine/base/TypeName.h"
#include "engine/fields/Enum.h"

#include <algorithm>
#include <array>
#include <utility>

namespace ZM::Base {
namespace {

constexpr std::size_t kCount = static_cast<std::size_t>(ZMBaseCountryCode::IO) + 1;

/// As the compiler writes it: "… [code = ZM::Base::ZMBaseCountryCode::CN]".
template <ZMBaseCountryCode code>
constexpr std::string_view NameOf() {
  std::string_view text = __PRETTY_FUNCTION__;
  text.remove_suffix(1);
  return engine::ShortName(text);
}
constexpr auto kNames = []<std::size_t... code>(std::index_sequence<code...>) {
  return std::array{NameOf<static_cast<ZMBaseCountryCode>(code)>()...};
}(std::make_index_sequence<kCount>());

static_assert(kCount == 248 && kNames[2] == "CN" && kNames[195] == "CC");

}  // namespace

std::string_view CountryCodeName(ZMBaseCountryCode code) {
  const auto at = static_cast<std::size_t>(code);
  return kNames[at < kCount ? at : 0];
}

std::optional<ZMBaseCountryCode> CountryCodeFromName(std::string_view name) {
  const auto found = std::find_if(kNames.begin(), kNames.end(), [name](std::string_view one) {
    return engine::SameName(one, name, engine::Letters::AnyCase);
  });
  if (found == kNames.end()) return std::nullopt;
  return static_cast<ZMBaseCountryCode>(found - kNames.begin());
}

}  // namespace ZM::Base
