#include "engine/ui/Control.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/Panel.h"

#include <glm/gtc/matrix_transform.hpp>

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

constexpr float kStiffness = 900, kDamping = 32;  // of the spring: down in a tenth of a second, with one soft bounce
constexpr float kSqueeze = 0.05f;                 // how much smaller a pressed control is

}  // namespace

bool Control::IsInteractable() const {
  if (!interactable) return false;
  for (const SceneObject* at = &Object(); at; at = at->Parent()) {
    if (!Groups::On(*at).interactable) return false;
  }
  return true;
}

Control::State Control::CurrentState() const {
  if (!IsInteractable()) return State::Disabled;
  if (pressed) return State::Pressed;
  if (IsSelected()) return State::Selected;
  return over > 0 ? State::Highlighted : State::Normal;
}

Color Control::Target() const {
  const Color* all[] = {&colors.normal, &colors.highlighted, &colors.pressed, &colors.selected, &colors.disabled};
  const Color& color = *all[static_cast<int>(CurrentState())];
  return {color.r * colors.strength, color.g * colors.strength, color.b * colors.strength, color.a};
}

void Control::OnEnabled() { shade = Target(); }

void Control::OnFrame() {
  const float time = Time::UnscaledDelta();
  const Color target = Target();
  if (shade != target) {
    shade = Mix(shade, target, colors.fade > 0 ? std::min(time * 3 / colors.fade, 1.f) : 1.f);
    if (std::abs(shade.r - target.r) + std::abs(shade.g - target.g) + std::abs(shade.b - target.b) +
            std::abs(shade.a - target.a) <
        0.01f)
      shade = target;
  }
  const float aim = springy && pressed && IsInteractable() ? 1 : 0;
  if (depth == aim && speed == 0) return;
  constexpr float kStep = 1 / 240.f;  // short steps keep the spring stable at every frame rate
  for (float left = std::min(time, 0.1f); left > 0; left -= kStep) {
    const float step = std::min(left, kStep);
    speed += (kStiffness * (aim - depth) - kDamping * speed) * step;
    depth += speed * step;
  }
  if (std::abs(depth - aim) < 0.005f && std::abs(speed) < 0.05f) depth = aim, speed = 0;
  if (Panel* panel = Object().Get<Panel>()) panel->SetPressed(std::clamp(depth, 0.f, 1.f));
}

void Control::OnDisabled() {
  pressed = false;
  over = 0;
  depth = speed = 0;
  if (Panel* panel = Object().Get<Panel>()) panel->SetPressed(0);
}

glm::mat4 Control::Motion() const {
  if (depth == 0) return glm::mat4(1);
  // Scales around the centre, independent of the pivot.
  const glm::vec3 middle = GetTransform().ToWorld({Rectangle::Of(*this).LocalBox().Center(), 0});
  const float size = 1 - kSqueeze * depth;
  return glm::translate(glm::scale(glm::translate(glm::mat4(1), middle), {size, size, 1}), -middle);
}

glm::vec2 Control::FaceOffset() const {
  const Panel* panel = depth == 0 ? nullptr : Object().Get<Panel>();
  return {0, panel ? -panel->side * panel->Pressed() : 0};
}

}  // namespace engine
