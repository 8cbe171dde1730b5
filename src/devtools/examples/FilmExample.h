#pragma once

#include "engine/run/Application.h"
#include "video/player/ZMStreamVideoController.h"

namespace Inkleaf {

/// Opens a film of the backend in the player on the same object.
class FilmExample : public engine::Component {
 public:
  std::string film;  // "/films/cart/film.mp4"

  void OnStarted() override {
    Object().Need<ZMStreamVideoController>().OpenVideo(engine::Application::Backend() + film, true);
  }
};
ENGINE_DESCRIBE(FilmExample, (engine::Component), (film))

}  // namespace Inkleaf
