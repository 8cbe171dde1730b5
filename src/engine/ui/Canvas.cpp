#include "engine/ui/Canvas.h"

#include "engine/drawing/MeshBuilder.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "engine/ui/Control.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Rectangle.h"

#include <glm/gtc/matrix_transform.hpp>

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

constexpr float kOverCameras = 1e6f;
constexpr int kAfterWorld = 1 << 20;  // a camera draws the world first, then its canvases

/// For a long list: returns the visible area, extended by its own size on each side, in the list's space. So content
/// that sticks out of its row is drawn too, and photos are decoded before they become visible.
std::optional<Box> NearWindow(const SceneObject& list, const Rectangle& window) {
  constexpr std::size_t kLong = 16;
  if (list.Children().size() < kLong) return std::nullopt;
  Box box;
  for (const glm::vec3 corner : window.Corners()) box.Add(list.transform.InPlane(corner));
  return Box{box.min - box.Size(), box.max + box.Size()};
}

bool IsFarOff(const SceneObject& row, const Box& near) {
  const glm::vec2 at(row.transform.LocalPosition());
  const Rectangle* rectangle = row.Get<Rectangle>();
  if (!rectangle || !rectangle->Cell()) return false;
  const glm::vec2 reach = rectangle->Cell()->Size();
  return at.x + reach.x < near.min.x || at.x - reach.x > near.max.x || at.y + reach.y < near.min.y ||
         at.y - reach.y > near.max.y;
}

}  // namespace

float Canvas::Scale() const {
  if (reference.x <= 0 || reference.y <= 0) return 1;
  const glm::vec2 made = turns && Screen::IsPortrait() ? glm::vec2(reference.y, reference.x) : reference;
  const glm::vec2 ratio = glm::vec2(Screen::Size()) / made;
  if (!match) return std::min(ratio.x, ratio.y);
  return std::exp(glm::mix(std::log(ratio.x), std::log(ratio.y), *match));
}

glm::vec2 Canvas::Size() const { return glm::vec2(Screen::Size()) / Scale(); }

void Canvas::SetMatch(std::optional<float> value) {
  match = value;
  Layouts::Changed();
}

void Canvas::Place() const {
  Transform& transform = GetTransform();
  const glm::vec2 screen(Screen::Size());
  if (!camera) {
    transform.SetPosition({screen * 0.5f, 0});
    transform.SetLocalScale(glm::vec3(Scale()));
    return;
  }
  const Transform& eye = camera->GetTransform();
  transform.SetPosition(eye.Position() + eye.Forward() * distance);
  transform.SetRotation(eye.Rotation());
  transform.SetLocalScale(glm::vec3(2 * camera->HalfView().y / screen.y * Scale()));
}

glm::vec2 Canvas::ToScreen(glm::vec3 world) const { return camera ? camera->ToScreen(world) : glm::vec2(world); }
glm::vec3 Canvas::ToWorld(glm::vec2 pixel) const {
  return camera ? camera->ToWorld(pixel, GetTransform().Position().z) : glm::vec3(pixel, 0);
}

void Canvas::OnEnabled() {
  Rectangle::Of(Object());
  Pointers::Instance();  // creates the part that handles touches on the interface
  World::Get().Part<Stage>().Add(*this);
}
void Canvas::OnDisabled() { World::Get().Part<Stage>().Remove(*this); }

float Canvas::PassDepth() const { return camera ? camera->depth : kOverCameras; }
int Canvas::PassOrder() const { return order + kAfterWorld; }

void Canvas::DrawPass(DrawList& list, const StageOrder&) const {
  const glm::vec2 screen(Screen::Size());
  if (camera) {
    list.BeginPass(
        {.viewProjection = camera->ViewProjection(), .target = camera->target, .viewport = camera->Viewport()});
  } else {
    list.BeginPass({.viewProjection = glm::ortho(0.f, screen.x, 0.f, screen.y, -1000.f, 1000.f)});
  }
  Draw(list, Object(), Color(), nullptr, nullptr);
}

void Canvas::Draw(DrawList& list, const SceneObject& object, Color tint, const glm::mat4* motion,
                  const Rectangle* window) const {
  const Groups groups = Groups::On(object);  // sorting groups are ignored here: the tree determines the order
  if (groups.canvas && groups.canvas != this) return;
  const Mask* mask = groups.mask;
  const Control* control = groups.control;
  float alpha = groups.alpha;
  if (control) {
    const Color shade = control->Shade();
    alpha *= shade.a;
    tint = tint * shade.WithAlpha(1);
  }
  if (alpha <= 0) return;
  const bool fades = alpha < 1;
  if (fades) BeginFade(list, alpha);

  glm::mat4 matrix = object.transform.Matrix(), moved;
  if (control && control->Depth() != 0) {
    moved = motion ? *motion * control->Motion() : control->Motion();
    motion = &moved;
  }
  if (motion) matrix = *motion * matrix;
  if (groups.clipped) list.PushClip(object.Need<Rectangle>().LocalBox(), matrix);
  bool masked = false;
  const auto beginMask = [&](const Graphic& shape, const glm::mat4& at) {
    masked = true;
    list.BeginMask(mask->inverted ? DrawList::Visible::Outside : DrawList::Visible::Inside);
    shape.Draw(list, {at, Color()});
    list.BeginMasked();
  };
  if (mask && mask->shape) beginMask(*mask->shape, mask->shape->GetTransform().Matrix());
  for (const Component* component : object.Components()) {
    if (component->Class().stageRole != StageRole::Graphic || !component->IsRunning()) continue;
    const auto& graphic = static_cast<const Graphic&>(*component);
    if (!mask || masked || mask->showShape) graphic.Draw(list, {matrix, tint * graphic.tint});
    if (mask && !masked) beginMask(graphic, matrix);
  }
  if (motion == &moved)
    moved = glm::translate(moved, glm::mat3(object.transform.Matrix()) * glm::vec3(control->FaceOffset(), 0));
  if (groups.clipped) window = object.Get<Rectangle>();
  const std::optional<Box> near = window ? NearWindow(object, *window) : std::nullopt;
  for (const SceneObject* child : object.Children()) {
    if (child->IsActiveInScene() && !(near && IsFarOff(*child, *near))) Draw(list, *child, tint, motion, window);
  }
  if (masked) list.EndMask();
  if (groups.clipped) list.PopClip();
  if (fades) list.EndMask();
}

void Canvas::BeginFade(DrawList& list, float alpha) const {
  // Overlapping objects must fade as one picture, so they are drawn through a mask with this alpha everywhere.
  static const auto square = std::make_shared<const Mesh>(MeshBuilder::RoundedBox({{-0.5f, -0.5f}, {0.5f, 0.5f}}, 0));
  list.BeginMask();
  list.Draw({.mesh = square,
             .matrix = glm::scale(GetTransform().Matrix(), {Size() + 2.f, 1}),
             .tint = Color().WithAlpha(alpha)});
  list.BeginMasked();
}

}  // namespace engine
