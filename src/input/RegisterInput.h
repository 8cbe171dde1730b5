#pragma once

namespace Inkleaf {

void RegisterInput();

}  // namespace Inkleaf
