#pragma once

namespace Inkleaf {

void RegisterGeneralActivities();

// Its parts.
void RegisterActivityParts();
void RegisterIdleHints();
void RegisterTapping();
void RegisterAttachActivities();
void RegisterAttachGames();
void RegisterHover();
void RegisterRotate();

}  // namespace Inkleaf
