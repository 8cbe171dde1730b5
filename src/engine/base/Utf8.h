#pragma once

#include <cstddef>
#include <iterator>
#include <limits>
#include <string>
#include <string_view>

/// Texts are UTF-8, and every position in them counts characters, never bytes.
/// A byte that belongs to no valid character counts as one and reads as U+FFFD.
namespace engine::utf8 {

inline constexpr char32_t kBroken = 0xFFFD;

/// Reads the character that begins at a byte, and moves on to the next one.
char32_t Next(std::string_view text, std::size_t& byte);
void Append(std::string& text, char32_t character);

int Count(std::string_view text);
/// Where a character begins; the end of the text for positions past it.
std::size_t ByteAt(std::string_view text, int character);
/// The character that a byte belongs to.
int CharacterAt(std::string_view text, std::size_t byte);
/// A part of a text. What lies outside is left out.
std::string_view Part(std::string_view text, int first, int count = std::numeric_limits<int>::max());

/// With small letters from a to z; all others stay.
std::string Lowered(std::string_view text);

/// Of any script, Chinese included.
bool IsLetterOrDigit(char32_t character);
/// An accent or a vowel sign of the letter before it.
bool IsMark(char32_t character);
/// Also a blank without a width, and one as wide as a Chinese character.
bool IsBlank(char32_t character);
/// A letter, digit, sign or blank as wide as a Chinese character ("Ａ", "５", "＠") as the plain one. All others stay.
char32_t Narrowed(char32_t character);

bool IsValid(std::string_view text);
/// With U+FFFD in place of each broken byte, so that the count stays the same.
std::string Mended(std::string_view text);

/// for (char32_t c : utf8::Characters(text)) …
class Characters {
 public:
  class Iterator {
   public:
    using value_type = char32_t;
    using difference_type = std::ptrdiff_t;

    Iterator() = default;
    Iterator(std::string_view text, std::size_t byte) : text(text), byte(byte) {}
    char32_t operator*() const {
      std::size_t at = byte;
      return Next(text, at);
    }
    Iterator& operator++() {
      Next(text, byte);
      return *this;
    }
    Iterator operator++(int) {
      Iterator before = *this;
      ++*this;
      return before;
    }
    bool operator==(const Iterator& other) const { return byte == other.byte; }

   private:
    std::string_view text;
    std::size_t byte = 0;
  };

  explicit Characters(std::string_view text) : text(text) {}
  Iterator begin() const { return {text, 0}; }
  Iterator end() const { return {text, text.size()}; }

 private:
  std::string_view text;
};

}  // namespace engine::utf8
