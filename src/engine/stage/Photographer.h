#pragma once

#include "engine/drawing/Renderer.h"
#include "engine/window/Window.h"

#include <filesystem>
#include <memory>

namespace engine {

/// Takes pictures of the stage in a run that has no window. `World::Get().Part<Photographer>()`.
class Photographer {
 public:
  /// What the screen would show now, in the screen's size.
  Texture Take();
  /// As a PNG file. Throws where it can't be written.
  void TakeInto(const std::filesystem::path& file);

 private:
  std::unique_ptr<Window> window;
  std::unique_ptr<Renderer> renderer;
};

}  // namespace engine
