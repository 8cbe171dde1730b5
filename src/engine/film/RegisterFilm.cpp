#include "engine/fields/RegisterClass.h"
#include "engine/film/VideoPlayer.h"

void RegisterFilm() {
  using namespace engine;
  RegisterClass<VideoPlayer>();
}
