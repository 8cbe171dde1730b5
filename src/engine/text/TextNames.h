#pragma once

#include <glm/vec2.hpp>

#include <string>
#include <string_view>

/// The named fonts and sprites that texts refer to.
namespace engine {

/// Returns the families of a font, separated by commas, which stand in for each other's missing letters. The font is
/// "child" (the brush form that pupils learn), "plain", or a family's own name.
std::string FontFamilies(std::string_view name);

/// The width and height of an inline sprite, for a text of size 1. One without a name is a square of 1.
void NameTextSprite(std::string_view name, int index, glm::vec2 size);
glm::vec2 TextSpriteSize(std::string_view name, int index);

}  // namespace engine
