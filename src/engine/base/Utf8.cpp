#include "engine/base/Utf8.h"

#include <glib.h>

#include <algorithm>

namespace engine::utf8 {

// Faster than GLib's: texts that fade in are read again in each frame.
char32_t Next(std::string_view text, std::size_t& byte) {
  const unsigned char lead = static_cast<unsigned char>(text[byte++]);
  if (lead < 0x80) return lead;
  const int more = lead < 0xC2 || lead > 0xF4 ? 0 : lead < 0xE0 ? 1 : lead < 0xF0 ? 2 : 3;
  if (more == 0 || text.size() - byte < static_cast<std::size_t>(more)) return kBroken;
  char32_t character = lead & (0x3F >> more);
  for (int i = 0; i < more; ++i) {
    const unsigned char next = static_cast<unsigned char>(text[byte + i]);
    if ((next & 0xC0) != 0x80) return kBroken;
    character = character << 6 | (next & 0x3F);
  }
  const bool overlong = (more == 2 && character < 0x800) || (more == 3 && character < 0x10000);
  const bool surrogate = character >= 0xD800 && character < 0xE000;
  if (overlong || surrogate || character > 0x10FFFF) return kBroken;
  byte += more;
  return character;
}

void Append(std::string& text, char32_t character) {
  char bytes[6];
  text.append(bytes, static_cast<std::size_t>(g_unichar_to_utf8(character, bytes)));
}

bool IsLetterOrDigit(char32_t character) { return g_unichar_isalnum(character); }
int DigitValue(char32_t character) { return g_unichar_digit_value(character); }
bool IsMark(char32_t character) {
  const bool choosesPicture = (character >= 0xFE00 && character <= 0xFE0F) || character >= 0xE0100;
  return g_unichar_ismark(character) && !choosesPicture;
}
bool IsBlank(char32_t character) {
  return g_unichar_isspace(character) || g_unichar_type(character) == G_UNICODE_FORMAT;
}
char32_t Narrowed(char32_t character) {
  constexpr char32_t kFirst = 0xFF01, kLast = 0xFF5E;  // in the order of "!" to "~"
  if (character == 0x3000) return U' ';
  return character >= kFirst && character <= kLast ? character - kFirst + U'!' : character;
}

int Count(std::string_view text) {
  int count = 0;
  for (std::size_t byte = 0; byte < text.size(); ++count) Next(text, byte);
  return count;
}

std::size_t ByteAt(std::string_view text, int character) {
  std::size_t byte = 0;
  while (character-- > 0 && byte < text.size()) Next(text, byte);
  return byte;
}

int CharacterAt(std::string_view text, std::size_t byte) {
  int character = 0;
  for (std::size_t next = 0; next < text.size(); ++character) {
    Next(text, next);
    if (next > byte) break;
  }
  return character;
}

std::string_view Part(std::string_view text, int first, int count) {
  if (first < 0) count += std::max(first, -count), first = 0;
  text.remove_prefix(ByteAt(text, first));
  return text.substr(0, ByteAt(text, count));
}

std::string Lowered(std::string_view text) {
  std::string lowered(text);
  for (char& c : lowered) {
    if (c >= 'A' && c <= 'Z') c = static_cast<char>(c - 'A' + 'a');
  }
  return lowered;
}

bool IsValid(std::string_view text) {
  for (std::size_t byte = 0; byte < text.size();) {
    const std::size_t before = byte;
    // The character U+FFFD itself takes three bytes.
    if (Next(text, byte) == kBroken && byte == before + 1) return false;
  }
  return true;
}

std::string Mended(std::string_view text) {
  std::string mended;
  mended.reserve(text.size());
  for (char32_t character : Characters(text)) Append(mended, character);
  return mended;
}

}  // namespace engine::utf8
