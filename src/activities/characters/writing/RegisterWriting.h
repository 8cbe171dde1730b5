#pragma once

namespace Inkleaf {

void RegisterWriting();

}  // namespace Inkleaf
