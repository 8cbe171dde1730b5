#pragma once

#include "engine/drawing/Renderer.h"
#include "engine/window/Window.h"

#include <filesystem>
#include <functional>
#include <memory>

namespace engine {

class Camera;

/// Takes pictures of the stage: `World::Get().Part<Photographer>()`.
class Photographer {
 public:
  std::filesystem::path folder = "build/shots";
  /// Set while there is a window: reads the picture in it, or in a target. Otherwise the picture is drawn in an
  /// invisible window.
  std::function<Texture(const std::shared_ptr<const RenderTarget>& target)> fromWindow;

  /// The screen's current content, in the screen's size.
  Texture Take() { return Draw(nullptr); }
  /// The view of one camera.
  Texture Take(Camera& camera, glm::ivec2 size);
  /// Saves the screen as a PNG file, in `folder` unless the path is absolute. Throws if it can't be written.
  void TakeInto(const std::filesystem::path& file);

 private:
  Texture Draw(const std::shared_ptr<const RenderTarget>& target);

  std::unique_ptr<Window> window;
  std::unique_ptr<Renderer> renderer;
};

}  // namespace engine
