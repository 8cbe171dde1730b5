#include "engine/text/TextLayout.h"

#include <cstddef>
#include <cstdint>
#include <string_view>

using namespace engine;

/// Whatever stands in a text, it can be laid out, drawn, tapped and edited. Its first byte chooses the form.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  if (size == 0) return 0;
  const auto has = [form = data[0]](int bit) { return (form >> bit & 1) != 0; };
  TextLayout text;
  text.SetStyle({.letterSpacing = has(0) ? 10.0f : 0.0f,
                 .align = has(1) ? TextAlign::Center : TextAlign::Left,
                 .wrap = has(2),
                 .overflow = has(3) ? TextOverflow::Ellipsis : TextOverflow::Show,
                 .smallest = has(4) ? 10.0f : 0.0f,
                 .largest = has(4) ? 50.0f : 0.0f,
                 .tags = has(5)});
  text.SetArea(has(6) ? glm::vec2(200, 60) : glm::vec2(0));
  text.SetText(std::string_view(reinterpret_cast<const char*>(data) + 1, size - 1));
  text.Triangles(1);
  for (const int character : {0, text.Length() / 2, text.Length() - 1}) {
    if (character >= 0 && character < text.Length()) text.CharacterBox(character);
  }
  text.CaretBox(text.CaretAt({50, -10}));
  text.LinkAt({50, -10});
  text.Boxes(0, text.Length());
  return 0;
}
