/*
 * Turns text into colours and colours into packed integers. Parse and NameColor share one name
 * table, which starts with common web names and can be extended or overridden. Names are
 * case-sensitive, and text that starts with # is never looked up in the table.
 */
#include "engine/base/Color.h"

#include <cmath>
#include <map>
#include <string>

namespace engine {
namespace {

using Names = std::map<std::string, Color, std::less<>>;

Names& NamedColors() {
  static Names names{{"white", {1, 1, 1}},     {"black", {0, 0, 0}},      {"clear", {1, 1, 1, 0}}, {"red", {1, 0, 0}},
                     {"green", {0, 0.5f, 0}},  {"lime", {0, 1, 0}},       {"blue", {0, 0, 1}},     {"yellow", {1, 1, 0}},
                     {"orange", {1, 0.65f, 0}}, {"purple", {0.5f, 0, 0.5f}}, {"grey", {0.5f, 0.5f, 0.5f}}};
  return names;
}

int HexDigit(char c) {
  if (c >= '0' && c <= '9') return c - '0';
  if (c >= 'a' && c <= 'f') return c - 'a' + 10;
  if (c >= 'A' && c <= 'F') return c - 'A' + 10;
  return -1;
}

}  // namespace

std::uint32_t Color::Packed() const {
  // Clamping comes first, because a part outside 0 to 1 would spill into its neighbour's byte. 0.5
  // gives 127.5, which is rounded to 128.
  auto part = [](float x) { return static_cast<std::uint32_t>(std::lround(std::fmin(std::fmax(x, 0.f), 1.f) * 255)); };
  return part(r) | part(g) << 8 | part(b) << 16 | part(a) << 24;
}

std::optional<Color> Color::Parse(std::string_view text) {
  if (!text.starts_with('#')) {
    auto found = NamedColors().find(text);
    return found == NamedColors().end() ? std::nullopt : std::optional(found->second);
  }
  text.remove_prefix(1);
  const bool shortForm = text.size() == 3 || text.size() == 4;
  if (!shortForm && text.size() != 6 && text.size() != 8) return std::nullopt;
  // Alpha stays 1 when the text has only three parts.
  float parts[4] = {1, 1, 1, 1};
  const std::size_t digits = shortForm ? 1 : 2;
  for (std::size_t i = 0; i < text.size(); i += digits) {
    // In the short form both indexes are the same, so a digit counts twice: 8 becomes 8 * 16 + 8 =
    // 136, like 88.
    const int high = HexDigit(text[i]), low = HexDigit(text[i + digits - 1]);
    if (high < 0 || low < 0) return std::nullopt;
    parts[i / digits] = static_cast<float>(high * 16 + low) / 255.f;
  }
  return Color{parts[0], parts[1], parts[2], parts[3]};
}

void NameColor(std::string_view name, Color color) { NamedColors().insert_or_assign(std::string(name), color); }

}  // namespace engine
