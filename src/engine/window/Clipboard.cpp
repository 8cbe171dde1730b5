#include "engine/window/Clipboard.h"

#include "engine/scene/World.h"

#include <SDL.h>

namespace engine {
namespace {

/// The clipboard of runs without a window; other programs can't read it.
struct OwnClipboard {
  std::string text;
};

bool HasWindow() { return SDL_WasInit(SDL_INIT_VIDEO) != 0; }

}  // namespace

std::string Clipboard::Text() {
  if (!HasWindow()) return World::Get().Part<OwnClipboard>().text;
  char* text = SDL_GetClipboardText();
  std::string copy = text ? text : "";
  SDL_free(text);
  return copy;
}

void Clipboard::SetText(const std::string& text) {
  if (HasWindow()) {
    SDL_SetClipboardText(text.c_str());
  } else {
    World::Get().Part<OwnClipboard>().text = text;
  }
}

}  // namespace engine
