#pragma once

namespace engine {

void RegisterFilm();

}  // namespace engine
