#include "engine/stage/Photographer.h"

#include "engine/drawing/ImageFile.h"
#include "engine/files/Files.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Stage.h"

#include <stdexcept>

namespace engine {

Texture Photographer::Take(Camera& camera, glm::ivec2 size) {
  const auto target = std::make_shared<RenderTarget>(size);
  const auto before = std::exchange(camera.target, target);
  Texture picture = Draw(target);
  camera.target = before;
  return picture;
}

Texture Photographer::Draw(const std::shared_ptr<const RenderTarget>& target) {
  if (fromWindow) return fromWindow(target);
  const glm::ivec2 size = Screen::Size();
  if (!window || window->Size() != size) {
    renderer.reset();
    window.reset();
    window = std::make_unique<Window>(WindowSettings{.title = "Photographer", .size = size, .headless = true});
    renderer = std::make_unique<Renderer>(*window);
  }
  renderer->Invalidate();
  renderer->Draw(World::Get().Part<Stage>().Build(), size);
  return target ? renderer->Read(target) : renderer->ReadScreen();
}

void Photographer::TakeInto(const std::filesystem::path& file) {
  if (!Files::Write(folder / file, ImageFile::EncodePng(Take())))
    throw std::runtime_error((folder / file).string() + " can't be written");
}

}  // namespace engine
