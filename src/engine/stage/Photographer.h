#pragma once

#include "engine/drawing/Renderer.h"
#include "engine/window/Window.h"

#include <filesystem>
#include <functional>
#include <memory>

namespace engine {

/// Takes pictures of the stage: `World::Get().Part<Photographer>()`.
class Photographer {
 public:
  std::filesystem::path folder = "build/shots";
  /// Set while there is a window: the picture in it. Else it is drawn where nobody sees it.
  std::function<Texture()> fromWindow;

  /// What the screen would show now, in the screen's size.
  Texture Take();
  /// As a PNG file, in its folder unless the whole path is given. Throws where it can't be written.
  void TakeInto(const std::filesystem::path& file);

 private:
  std::unique_ptr<Window> window;
  std::unique_ptr<Renderer> renderer;
};

}  // namespace engine
