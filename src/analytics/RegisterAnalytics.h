#pragma once

namespace Inkleaf {

/// All but the module itself, which has its place among the others.
void RegisterAnalytics();

}  // namespace Inkleaf
