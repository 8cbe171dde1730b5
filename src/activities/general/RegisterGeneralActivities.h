#pragma once

namespace Inkleaf {

void RegisterGeneralActivities();

// Its parts.
void RegisterActivityParts();
void RegisterIdleHints();
void RegisterTapping();

}  // namespace Inkleaf
