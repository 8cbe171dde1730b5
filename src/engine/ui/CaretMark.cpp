#include "engine/ui/CaretMark.h"

#include "engine/base/Utf8.h"
#include "engine/drawing/DrawList.h"
#include "engine/drawing/MeshBuilder.h"
#include "engine/scene/Time.h"

#include <glm/gtc/matrix_transform.hpp>

#include <cmath>

namespace engine {
namespace {

void DrawBox(DrawList& list, const glm::mat4& matrix, const Box& box, const Color& color) {
  static const auto square = std::make_shared<const Mesh>(MeshBuilder::RoundedBox({{0, 0}, {1, 1}}, 0));
  list.Draw(
      {.mesh = square, .matrix = glm::scale(glm::translate(matrix, {box.min, 0}), {box.Size(), 1}), .tint = color});
}

}  // namespace

void CaretMark::Draw(DrawList& list, const Place& place) const {
  if (!field || !field->IsFocused() || !field->label) return;
  const TextLayout& layout = field->label->Layout();
  const int first = std::min(field->caret, field->anchor), last = std::max(field->caret, field->anchor);
  for (const Box& box : layout.Boxes(first, last - first))
    DrawBox(list, place.matrix, box, place.tint * field->selectionColor);

  // Unfinished input of an input method is underlined.
  if (const int count = utf8::Count(field->composing); count > 0) {
    for (Box box : layout.Boxes(field->caret, count)) {
      box.max.y = box.min.y + 2;
      DrawBox(list, place.matrix, box, place.tint * field->caretColor);
    }
  }
  constexpr double kBlink = 1.06;
  if (std::fmod(Time::UnscaledNow() - field->blinkSince, kBlink) > kBlink / 2) return;
  Box caret = layout.CaretBox(field->caret + field->composingCaret);
  caret.min.x -= 1.5f, caret.max.x += 1.5f;
  DrawBox(list, place.matrix, caret, place.tint * field->caretColor);
}

}  // namespace engine
