#pragma once

namespace Inkleaf {

void RegisterModules();
void RegisterApp();

}  // namespace Inkleaf
