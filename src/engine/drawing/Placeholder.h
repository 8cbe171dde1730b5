#pragma once

#include <string_view>

namespace engine {

/// Stands in for a picture that can't be shown: a card with a question mark.
inline constexpr std::string_view kPlaceholderSvg = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">
  <rect x="8" y="8" width="84" height="84" rx="28" fill="#FBF6EA" stroke="#2B3A42" stroke-width="3"/>
  <g fill="none" stroke="#FF7E6B" stroke-width="6" stroke-linecap="round">
    <path d="M41 43a9 9 0 1 1 13.500 7.800q-4.500 2.700-4.500 7.200"/>
    <path d="M50 67.500v0"/>
  </g>
</svg>)";

}  // namespace engine
