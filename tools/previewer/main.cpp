// Draws a template into a PNG file. See tools/preview.

#include "engine/assets/Template.h"
#include "engine/fields/Classes.h"
#include "engine/files/Files.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Photographer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"

#include <algorithm>
#include <cstdio>

using namespace engine;

namespace {

constexpr glm::vec2 kReference{1280, 720};

std::shared_ptr<Template> Load(const std::string& name) {
  if (!name.ends_with(".json")) return Resources::Load<Template>(name).Share();
  const auto text = Files::ReadText(name);
  return text ? Template::Parse(*text, name) : nullptr;
}

/// What a template lacks to be seen: a canvas for the interface, a camera for the world.
void Show(SceneObject& shown) {
  Camera& camera = SceneObject::Make("PreviewCamera").Add<Camera>();
  camera.depth = -1000;
  camera.background = Color::Parse("paper");
  if (shown.GetBelow<Canvas>()) return;
  if (shown.GetBelow<Rectangle>()) {
    Canvas& canvas = SceneObject::Make("PreviewCanvas").Add<Canvas>([](Canvas& made) { made.reference = kReference; });
    shown.SetParent(&canvas.Object(), false);
  } else if (!shown.GetBelow<Camera>()) {
    const Box box = BoundsBelow(shown);
    const glm::vec2 screen(Screen::Size()), size = box.Size();
    constexpr float kRoom = 1.1f;
    camera.size = std::max({size.y / 2, size.x / 2 * screen.y / screen.x, 0.1f}) * kRoom;
    camera.GetTransform().SetPosition({box.Center(), 0});
  }
}

}  // namespace

int main(int count, char** words) {
  glm::ivec2 size = kReference;
  if (count < 3 || count > 4 || (count == 4 && std::sscanf(words[3], "%dx%d", &size.x, &size.y) != 2)) {
    std::fputs("usage: tools/preview TEMPLATE out.png [WIDTHxHEIGHT]\n", stderr);
    return 2;
  }
  try {
    Resources::AddShipped();
    RegisterAllClasses();
    World world;
    Screen::Set(size);
    const auto made = Load(words[1]);
    if (!made) throw std::runtime_error(std::string("there is no template ") + words[1]);
    Show(made->Make());
    world.Run(1);  // what moves in at the start has arrived
    world.Part<Photographer>().TakeInto(std::filesystem::absolute(words[2]));
    return made->Faults() > 0;
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
