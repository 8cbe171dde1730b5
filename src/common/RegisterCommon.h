#pragma once

namespace Inkleaf {

void RegisterCommon();

}  // namespace Inkleaf
