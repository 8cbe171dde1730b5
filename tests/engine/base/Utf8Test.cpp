#include "engine/base/Utf8.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(Utf8, CountsAndCutsCharacters) {
  const std::string text = "aǚ好🐌!";  // one, two, three, four bytes, and one
  EXPECT_EQ(utf8::Count(text), 5);
  EXPECT_EQ(utf8::ByteAt(text, 3), 6u);
  EXPECT_EQ(utf8::ByteAt(text, 9), text.size());
  EXPECT_EQ(utf8::CharacterAt(text, 5), 2) << "a byte inside a character belongs to it";
  EXPECT_EQ(utf8::CharacterAt(text, text.size()), 5);
  EXPECT_EQ(utf8::Part(text, 1, 2), "ǚ好");
  EXPECT_EQ(utf8::Part(text, 3), "🐌!");
  EXPECT_EQ(utf8::Part(text, -1, 2), "a");
  EXPECT_EQ(utf8::Part(text, 7, 1), "");
  const utf8::Characters characters(text);
  EXPECT_EQ(std::u32string(characters.begin(), characters.end()), U"aǚ好🐌!");
}

TEST(Utf8, EachBrokenByteIsOneCharacter) {
  const struct {
    std::string text, mended;
  } cases[] = {
      {"好\xE5\xA5", "好\uFFFD\uFFFD"},  // cut off
      {"\x80"
       "a\xFF",
       "\uFFFD"
       "a\uFFFD"},                                       // no lead byte
      {"\xC0\xAF", "\uFFFD\uFFFD"},                      // overlong
      {"\xED\xA0\x80", "\uFFFD\uFFFD\uFFFD"},            // half of a surrogate pair
      {"\xF4\x90\x80\x80", "\uFFFD\uFFFD\uFFFD\uFFFD"},  // past the last character
  };
  for (const auto& [text, mended] : cases) {
    EXPECT_FALSE(utf8::IsValid(text));
    EXPECT_EQ(utf8::Mended(text), mended);
    EXPECT_EQ(utf8::Count(text), utf8::Count(mended));
  }
  EXPECT_TRUE(utf8::IsValid("好\uFFFD!"));
}

}  // namespace
}  // namespace engine
