#include "engine/ui/Text.h"

#include "engine/base/Hasher.h"
#include "engine/drawing/DrawList.h"
#include "engine/run/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layouts.h"

#include <glm/gtc/matrix_transform.hpp>

namespace engine {
namespace {

constexpr float kWorldScale = 0.01f;

Box Scaled(const Box& box, float by) { return {box.min * by, box.max * by}; }

/// How many pixels one unit of an object's space has in the pass that is being drawn.
float PixelsPerUnit(const DrawList& list, const glm::mat4& matrix) {
  const DrawPass& pass = list.Passes().back();
  const glm::mat4 shown = pass.viewProjection * matrix;
  return glm::length(glm::vec2(shown[1]) * pass.Size(Screen::Size())) / 2;
}

}  // namespace

Text::Text() {
  if (const auto ink = Color::Parse("ink")) color = *ink;
}

void Text::OnCreated() {
  if (Object().GetAbove<Rectangle>() || Canvas::Of(Object())) Rectangle::Of(Object());
}

void Text::SetText(std::string value) {
  if (text == value) return;
  text = std::move(value);
  Layouts::Changed(Object());
}

float Text::Scale() const { return Object().Get<Rectangle>() ? 1 : kWorldScale; }

void Text::Sync() const {
  layout.SetStyle(*this);
  layout.SetText(text);
}

TextLayout& Text::Layout() const {
  Sync();
  if (const Rectangle* rectangle = Object().Get<Rectangle>()) {
    layout.SetArea(rectangle->Size(), rectangle->Pivot());
  } else {
    layout.SetArea(area);
  }
  return layout;
}

float Text::WantedWidth() const {
  Sync();
  return std::ceil(layout.PreferredSize().x);
}
float Text::WantedHeight(float width) const {
  Sync();
  return std::ceil(layout.PreferredHeight(wrap ? width : 0));
}

std::uint64_t Text::Fingerprint() const {
  return Hasher().Add(text, font, size, bold, letterSpacing, lineSpacing, wrap, largest, tags, boldLinks).Value();
}

Box Text::LocalBounds() const {
  Box all;
  const TextLayout& now = Layout();
  for (const TextLayout::Line& line : now.Lines()) all.Add(line.box);
  return text.empty() ? Box() : Scaled(all, Scale());
}

Box Text::CharacterBox(int character) const { return Scaled(Layout().CharacterBox(character), Scale()); }

std::vector<Box> Text::Boxes(int first, int count) const {
  std::vector<Box> boxes = Layout().Boxes(first, count);
  for (Box& box : boxes) box = Scaled(box, Scale());
  return boxes;
}

const TextLink* Text::LinkAt(glm::vec2 localPoint) const {
  const TextLayout& now = Layout();
  return now.Links().empty() ? nullptr : now.LinkAt(localPoint / Scale());
}

void Text::Draw(DrawList& list, const Place& place) const {
  if (text.empty()) return;
  TextLayout& now = Layout();
  const glm::mat4 matrix = glm::scale(place.matrix, {Scale(), Scale(), 1});
  std::shared_ptr<const Mesh> letters = Letters(PixelsPerUnit(list, matrix));
  if (!letters->indices.empty()) {
    list.Draw({.mesh = std::move(letters), .matrix = matrix, .tint = place.tint, .texture = now.Letters()});
  }
  if (now.Sprites().empty()) return;
  if (spritesOf != text) {
    spritesOf = text;
    sprites.clear();
    for (const TextSprite& sprite : now.Sprites()) sprites.push_back(Resources::Load<VectorPicture>(sprite.name));
  }
  for (std::size_t i = 0; i < sprites.size(); ++i) {
    const Asset<VectorPicture>& picture = sprites[i];
    if (!picture) continue;  // its space stays empty
    const Box box = now.CharacterBox(now.Sprites()[i].character);
    const glm::vec2 room = box.Size() / picture->size;
    list.Draw({.mesh = picture->mesh,
               .matrix = glm::scale(glm::translate(matrix, {box.Center(), 0}), glm::vec3(std::min(room.x, room.y))),
               .tint = place.tint,
               .texture = picture->texture});
  }
}

void Text::OnClicked(const Pointer& pointer) {
  const Rectangle* rectangle = Object().Get<Rectangle>();
  const TextLink* link = rectangle ? LinkAt(pointer.In(*rectangle)) : nullptr;
  if (link) onLink(std::string(link->id));
}

}  // namespace engine
