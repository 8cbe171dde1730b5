#include "common/screen/AutoFitScreen.h"

#include "engine/run/Screen.h"

#include <glm/common.hpp>

namespace Inkleaf {

using engine::Box;
using engine::Screen;

void AutoFitScreen::OnCreated() {
  UpdatePosition();
  Screen::OnChanged().Add(this, &AutoFitScreen::UpdatePosition);
}

void AutoFitScreen::OnStarted() {
  if (camera.Get() != Viewer()) UpdatePosition();  // the camera stands behind it in the template
}

void AutoFitScreen::UpdatePosition() {
  if (useSafeArea) {
    const Box safe = Screen::SafeArea();
    const glm::vec2 screen(Screen::Size());
    viewPosition = glm::clamp(viewPosition, safe.min / screen, safe.max / screen);
  }
  camera = Viewer();
  if (!camera) return;
  const float cameraZ = camera->GetTransform().Position().z;
  const glm::vec3 view = GetViewPosition(GetTransform().Position().z - cameraZ);
  const Box shown = camera->Viewport();
  GetTransform().SetPosition(camera->ToWorld(shown.min + glm::vec2(view) * shown.Size(), cameraZ + view.z));
}

}  // namespace Inkleaf
