#pragma once

#include "engine/base/Color.h"
#include "engine/fields/Describe.h"

#include <optional>
#include <string>

namespace engine {

enum class TextAlign { Left, Center, Right };
enum class TextVerticalAlign { Top, Middle, Bottom };
enum class TextOverflow { Show, Ellipsis };  // for text that doesn't fit its area
ENGINE_DESCRIBE_ENUM(TextAlign, Left, Center, Right)
ENGINE_DESCRIBE_ENUM(TextVerticalAlign, Top, Middle, Bottom)
ENGINE_DESCRIBE_ENUM(TextOverflow, Show, Ellipsis)

struct TextStyle {
  std::string font = "child";  // see FontFamilies
  float size = 36;
  Color color{0, 0, 0, 1};
  bool bold = false;
  float letterSpacing = 0;  // in hundredths of the size
  float lineSpacing = 1;    // in line heights
  TextAlign align = TextAlign::Left;
  TextVerticalAlign verticalAlign = TextVerticalAlign::Top;
  bool wrap = true;
  TextOverflow overflow = TextOverflow::Show;
  float smallest = 0, largest = 0;  // the text is as large as its area allows, between these; 0, 0: always `size`
  bool tags = true;
  std::optional<Color> linkColor{};  // empty: like the text around them
  bool boldLinks = false;

  friend bool operator==(const TextStyle&, const TextStyle&) = default;
};
ENGINE_DESCRIBE(TextStyle, (),
                (font, size, color, bold, letterSpacing, lineSpacing, align, verticalAlign, wrap, overflow, smallest,
                 largest, tags, linkColor, boldLinks))

}  // namespace engine
