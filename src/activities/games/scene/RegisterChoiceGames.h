#pragma once

namespace Inkleaf {

/// The games of scene/, choice/ and sort/.
void RegisterChoiceGames();
void RegisterCardChoices();
void RegisterSorting();

}  // namespace Inkleaf
