#pragma once

namespace Inkleaf {

void RegisterColouring();

}  // namespace Inkleaf
