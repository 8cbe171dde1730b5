#pragma once

namespace Inkleaf {

void RegisterSounds();

}  // namespace Inkleaf
