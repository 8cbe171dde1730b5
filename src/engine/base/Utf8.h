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
/// Returns `count` characters from `first` on. Positions outside the text are ignored.
std::string_view Part(std::string_view text, int first, int count = std::numeric_limits<int>::max());

/// Returns the text with A to Z in lower case; other characters are unchanged.
std::string Lowered(std::string_view text);

/// Includes letters of all scripts, also Chinese characters.
bool IsLetterOrDigit(char32_t character);
/// Returns 3 for "3", "٣" and "३", and -1 for whatever is no digit.
int DigitValue(char32_t character);
/// Whether the character is an accent or vowel sign that belongs to the letter before it.
bool IsMark(char32_t character);
/// Includes zero-width spaces and the full-width space.
bool IsBlank(char32_t character);
/// Converts a full-width letter, digit, sign or space ("Ａ", "５", "＠") to the plain one. Other characters are
/// unchanged.
char32_t Narrowed(char32_t character);

bool IsValid(std::string_view text);
/// Returns the text with U+FFFD in place of each invalid byte, so that the number of characters stays the same.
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
