#pragma once

namespace Inkleaf {

/// Lets scripts colour, and look at the result: `scribble Water`, `coloured Water leaf 50 100`.
void AddColouringWords();

}  // namespace Inkleaf
