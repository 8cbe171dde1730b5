#include "engine/base/Color.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(Color, ReadsWhatAuthorsWrite) {
  const Color half{1, 0x80 / 255.f, 0, 1};
  const struct {
    const char* text;
    std::optional<Color> color;
  } cases[] = {
      {"#F00", Color{1, 0, 0, 1}},
      {"#F008", Color{1, 0, 0, 0x88 / 255.f}},
      {"#ff8000", half},
      {"#FF8000FF", half},
      {"#00000000", Color{0, 0, 0, 0}},
      {"lime", Color{0, 1, 0, 1}},
      {"", std::nullopt},
      {"#", std::nullopt},
      {"#12345", std::nullopt},
      {"#123456789", std::nullopt},
      {"#GG0000", std::nullopt},
      {"F00", std::nullopt},
      {"Lime", std::nullopt},
  };
  for (const auto& [text, color] : cases) EXPECT_EQ(Color::Parse(text), color) << '"' << text << '"';

  NameColor("lime", half);
  EXPECT_EQ(Color::Parse("lime"), half) << "a palette's name wins over the web's";
}

}  // namespace
}  // namespace engine
