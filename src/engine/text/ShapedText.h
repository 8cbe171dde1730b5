#pragma once

#include "engine/text/Markup.h"

#include <glm/vec2.hpp>

#include <cstdint>
#include <string>
#include <vector>

extern "C" typedef struct _PangoFont PangoFont;  // Pango's own headers stay in the sources

namespace engine {

/// A text broken into lines of placed letters. Everything is measured in sizes of the text, with y up,
/// so that it holds for any size. A line's own zero is its left end on the baseline.
struct ShapedText {
  static constexpr int kFontPixels = 32;  // the size at which `font` was opened

  struct Glyph {
    PangoFont* font;
    std::uint32_t id;
    int character;  // in ascending order
    glm::vec2 position;
  };
  /// The cell of a character. It starts at its right where the script runs from right to left.
  struct Character {
    float start = 0, end = 0;
    float bottom = 0, top = 0;
    int line = 0;
  };
  struct Line {
    int first = 0, count = 0;  // including the line break at its end
    float width = 0;
    float scale = 1;  // of its largest letters
  };

  struct Form {
    std::string font;
    float size = 1;          // what <size=40> is compared with
    float width = 0;         // 0: breaks only where the text does
    bool breakWords = true;  // rather than let a long one stick out
    float letterSpacing = 0;
    bool bold = false, boldLinks = false;
  };
  static ShapedText Shape(const Markup& markup, const Form& form);

  std::vector<Glyph> glyphs;
  std::vector<Character> characters;
  std::vector<Line> lines;        // at least one
  float ascent = 0, descent = 0;  // of a line at scale 1
};

}  // namespace engine
