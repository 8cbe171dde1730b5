#pragma once

namespace Inkleaf {

void RegisterContent();

}  // namespace Inkleaf
