/*
 * Drives small painting scenes: a brush that swings over a model, objects that become paintable at
 * a button press, and a frame rate label. The brush and the label run on unscaled time, while the
 * model turns by Time::Delta.
 */
#include "devtools/examples/painting/DemoScenes.h"

#include "engine/scene/Scene.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/Text.h"
#include "lesson/painting/PaintingDrawer.h"
#include "lesson/painting/PaintingUtils.h"

namespace ZM::Painting::Examples {

using engine::Time;

void SceneLoader::LoadScene(const std::string& sceneName) { engine::World::Get().scenes.Load(sceneName); }

void BasicDemo::OnFrame() {
  const double now = Time::UnscaledNow();
  // Both angles swing between -20 and 20 degrees, one 2.5 times as fast as the other, so the brush
  // sweeps an area and not just a line.
  autopainter->transform.SetLocalAngles({0, std::cos(now) * 20, std::cos(now * 2.5) * 20});
  if (modelIsRotating)
    model->transform.SetLocalAngles(model->transform.LocalAngles() + glm::vec3(0, 0, Time::Delta() * 10));
}

void PaintingDemo::OnActivateButton() {
  for (const engine::Ref<engine::SceneObject>& object : objs) {
    // Initialization on awake is switched off while the component is made, because its drawers and
    // texture are set later.
    auto& painting = object->Add<Painting>([](Painting& made) { made.initializeOnAwake = false; });
    painting.paintingDrawers = drawers;
    // A copy for each object, so that strokes on one picture don't appear on the others.
    painting.Initialize(Utils::CopyTexture(*empty), true, "_PaintingTex");
  }
  // A second press would add another Painting to the same objects.
  activateButton->interactable = false;
}

void FramesPerSecond::OnStarted() {
  Time::SetTargetRate(60);
  if (!allowDrag) return;
  Object().GetOrAdd<engine::PointerEvents>().onDragged.Add(
      this, [this](const engine::Pointer& pointer) { GetTransform().SetPosition({pointer.position, 0}); });
}

void FramesPerSecond::OnFrame() {
  ++frames;
  seconds += Time::UnscaledDelta();
  // The second test prevents a division by zero when frequency is 0 or less.
  if (seconds < frequency || seconds <= 0) return;
  // Reads and resets both counters together: 30 frames in 0.5 s give 60.
  const float fps = static_cast<float>(std::exchange(frames, 0)) / std::exchange(seconds, 0);
  auto& label = Object().Need<engine::Text>();
  label.SetText(fmt::format("{:.{}f}FPS", fps, std::clamp(nbDecimal, 0, 10)));
  label.tint = *engine::Color::Parse(!updateColor ? "white" : fps >= 30 ? "green" : fps > 10 ? "red" : "yellow");
}

}  // namespace ZM::Painting::Examples
