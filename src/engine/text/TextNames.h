#pragma once

#include <glm/vec2.hpp>

#include <string>
#include <string_view>

/// The named fonts and sprites that texts refer to.
namespace engine {

/// Names a font for styles. Several families, separated by commas, stand in for each other's missing letters.
/// "child" (the brush form that pupils learn) and "plain" are there from the start.
void NameFont(std::string_view name, std::string_view families);
/// Returns the families of a named font. A name that wasn't defined is used as a family's name itself.
std::string FontFamilies(std::string_view name);

/// The width and height of an inline sprite, for a text of size 1. One without a name is a square of 1.
void NameTextSprite(std::string_view name, int index, glm::vec2 size);
glm::vec2 TextSpriteSize(std::string_view name, int index);

}  // namespace engine
