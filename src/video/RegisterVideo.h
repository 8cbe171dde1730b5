#pragma once

namespace Inkleaf {

void RegisterVideo();
/// `film`.
void AddFilmWords();

}  // namespace Inkleaf
