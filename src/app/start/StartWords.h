#pragma once

namespace Inkleaf {

/// Adds "agreed", and lets the words that open a scene of their own jump past the start.
void AddStartWords();

}  // namespace Inkleaf
