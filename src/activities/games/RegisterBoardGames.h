#pragma once

namespace Inkleaf {

void RegisterBalloons();

inline void RegisterBoardGames() { RegisterBalloons(); }

}  // namespace Inkleaf
