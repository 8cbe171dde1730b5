/*
 * Registers the news button's component and its animation manager with the engine.
 */
#include "engine/fields/RegisterClass.h"
#include "parents/news/NewsPageUI.h"

void RegisterNews() { engine::RegisterClasses<Inkleaf::NewsPageAnimationManager, Inkleaf::NewsPageUI>(); }
