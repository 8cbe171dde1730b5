#include "engine/film/RegisterFilm.h"

#include "engine/fields/RegisterClass.h"
#include "engine/film/VideoPlayer.h"

namespace engine {

void RegisterFilm() { RegisterClass<VideoPlayer>(); }

}  // namespace engine
