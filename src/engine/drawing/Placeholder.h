#pragma once

#include <string_view>

namespace engine {

/// Stands in for a picture that can't be shown: a card with a question mark.
inline constexpr std::string_view kPlaceholderSvg = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">
  <rect x="7" y="7" width="86" height="86" rx="24" fill="#FBF6EA" stroke="#2B3A42" stroke-width="4"/>
  <path d="M38 42a12.500 12.500 0 1 1 18 11.200q-6 3-6 9" fill="none" stroke="#FF7E6B" stroke-width="8" stroke-linecap="round"/>
  <circle cx="50" cy="75" r="5" fill="#FF7E6B"/>
</svg>)";

}  // namespace engine
