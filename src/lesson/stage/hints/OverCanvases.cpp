#include "lesson/stage/hints/OverCanvases.h"

#include "engine/run/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"

namespace ZM::LK::Core {

void OverCanvases::OnLateFrame() {
  const engine::Camera* eye = engine::Camera::Main();
  const engine::Canvas* canvas = engine::Canvas::Of(Object());
  if (!eye || !canvas) return;
  const engine::Transform& followed = canvas->Object().Parent()->transform;
  const glm::vec3 place = followed.Position();
  const glm::vec2 pixel = eye->ToScreen(place), oneAside = eye->ToScreen(place + glm::vec3(1, 0, 0));
  const glm::vec2 fromMiddle = pixel - glm::vec2(engine::Screen::Size()) * 0.5f;
  const float inherited = std::max(followed.WorldScale().x, 0.01f);  // the canvas grows and shrinks about its middle
  GetTransform().SetLocalPosition({fromMiddle / (canvas->Scale() * inherited), 0});
  GetTransform().SetLocalScale(glm::vec3((oneAside.x - pixel.x) / canvas->Scale()));
}

}  // namespace ZM::LK::Core
