#pragma once

namespace Inkleaf {

void RegisterBalloons();
void RegisterJigsaws();
void RegisterMazes();
void RegisterBooks();

inline void RegisterBoardGames() { RegisterBalloons(), RegisterJigsaws(), RegisterMazes(), RegisterBooks(); }

}  // namespace Inkleaf
