#include "devtools/studio/FilmStudio.h"

#include "engine/assets/Template.h"
#include "engine/drawing/Renderer.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "engine/sound/Speaker.h"
#include "engine/sound/WorldMixer.h"
#include "engine/stage/Stage.h"
#include "engine/timeline/PlayableDirector.h"
#include "engine/window/Window.h"

#include <cstdio>

namespace Inkleaf {

using namespace engine;

void FilmStudio::Shoot(const RunOptions& options) {
  Resources::AddFolder("content/films");
  World world;
  Screen::Set(options.size);
  if (!options.sound.empty()) world.Part<WorldMixer>().SetSpeaker(Speaker::IntoFile(options.sound));
  const auto film = Resources::Load<Template>(options.film);
  if (!film) throw std::runtime_error("there is no film " + options.film);
  auto& director = film->Make().Need<PlayableDirector>();
  if (film->Faults() > 0) throw std::runtime_error(options.film + " has mistakes");

  Window window({.title = "Studio", .size = options.size, .headless = true});
  Renderer renderer(window);  // draws only what has changed since the picture before
  director.Play();
  const auto pass = [&world](double seconds) {
    world.Settle();
    world.Frame(seconds);
  };
  pass(0);  // the first picture is that of the beginning; at the end itself the last scene is over
  for (long left = std::lround(director.Duration() * kRate); left > 0; --left, pass(1.0 / kRate)) {
    renderer.Draw(world.Part<Stage>().Build(), options.size);
    const Texture picture = renderer.ReadScreen();
    const auto bytes = picture.Bytes();
    if (std::fwrite(bytes.data(), 1, bytes.size(), stdout) != bytes.size()) {
      throw std::runtime_error("nobody takes the pictures of " + options.film);
    }
  }
}

}  // namespace Inkleaf
