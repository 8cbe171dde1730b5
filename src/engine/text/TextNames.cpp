/*
 * Builds comma-separated lists of font families and keeps one table of inline sprite sizes for the
 * whole program.
 */
#include "engine/text/TextNames.h"

#include <map>
#include <utility>

namespace engine {
namespace {

constexpr const char* kLastResort = "Noto Sans CJK SC";

// Created on first use, so sprites can be named even during static initialisation.
std::map<std::pair<std::string, int>, glm::vec2>& Sprites() {
  static std::map<std::pair<std::string, int>, glm::vec2> sprites;
  return sprites;
}

}  // namespace

std::string FontFamilies(std::string_view name) {
  if (name == "plain") return kLastResort;
  // The last resort comes last, to fill in only what the first family lacks.
  return fmt::format("{},{}", name == "child" ? "LXGW WenKai" : name, kLastResort);
}

void NameTextSprite(std::string_view name, int index, glm::vec2 size) {
  Sprites().insert_or_assign({std::string(name), index}, size);
}

glm::vec2 TextSpriteSize(std::string_view name, int index) {
  const auto found = Sprites().find({std::string(name), index});
  return found == Sprites().end() ? glm::vec2(1) : found->second;
}

}  // namespace engine
