#include "engine/stage/Camera.h"

#include "engine/run/Screen.h"
#include "engine/scene/Layers.h"
#include "engine/scene/World.h"

#include <glm/gtc/matrix_transform.hpp>

#include <algorithm>

namespace engine {

Camera* Camera::Main() {
  Camera* first = nullptr;
  for (StagePass* pass : World::Get().Part<Stage>().Passes()) {
    auto* camera = dynamic_cast<Camera*>(pass);
    if (camera && camera->main) return camera;
    if (!first) first = camera;
  }
  return first;
}

Box Camera::Viewport() const {
  const glm::vec2 screen = target ? target->Size() : Screen::Size();
  return Box::At(viewportCorner * screen, viewportSize * screen);
}

glm::vec2 Camera::HalfView() const {
  const glm::vec2 pixels = glm::max(Viewport().Size(), glm::vec2(1));
  return pixels * std::max(size / pixels.y, leastWidth / 2 / pixels.x);
}

glm::mat4 Camera::ViewProjection() const {
  const glm::vec2 half = HalfView();
  // A greater z is further away; how far doesn't matter, since the drawing order is our own.
  const glm::mat4 projection = glm::ortho(-half.x, half.x, -half.y, half.y, -1000.f, 1000.f);
  return projection * glm::inverse(GetTransform().Matrix());
}

glm::vec2 Camera::ToScreen(glm::vec3 world) const {
  const glm::vec4 point = ViewProjection() * glm::vec4(world, 1);
  const Box viewport = Viewport();
  return viewport.min + (glm::vec2(point) * 0.5f + 0.5f) * viewport.Size();
}

glm::vec3 Camera::ToWorld(glm::vec2 pixel, float z) const {
  const Box viewport = Viewport();
  const glm::vec2 point = (pixel - viewport.min) / glm::max(viewport.Size(), glm::vec2(1)) * 2.f - 1.f;
  const glm::vec4 world = glm::inverse(ViewProjection()) * glm::vec4(point, 0, 1);
  return {world.x, world.y, z};
}

Box Camera::View() const {
  Box view;
  const Box viewport = Viewport();
  view.Add(glm::vec2(ToWorld(viewport.min)));
  view.Add(glm::vec2(ToWorld(viewport.max)));
  return view;
}

unsigned Camera::LayerMask() const { return Layers::Mask(layers); }

void Camera::OnEnabled() { World::Get().Part<Stage>().Add(*this); }
void Camera::OnDisabled() { World::Get().Part<Stage>().Remove(*this); }

void Camera::DrawPass(DrawList& list, const StageOrder& world) const {
  list.BeginPass({.viewProjection = ViewProjection(), .target = target, .viewport = Viewport(), .clear = background});
  world.Draw(list, LayerMask());
}

}  // namespace engine
