#pragma once

namespace Inkleaf {

void RegisterQa();

}  // namespace Inkleaf
