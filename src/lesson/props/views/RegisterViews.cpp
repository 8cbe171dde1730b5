#include "engine/fields/RegisterClass.h"
#include "lesson/props/views/Fitters.h"
#include "lesson/props/views/FontUpdater.h"
#include "lesson/props/views/NineGrid.h"
#include "lesson/props/views/ScrollBackground.h"
#include "lesson/props/views/ScrollRectHandler.h"
#include "lesson/props/views/TextVertical.h"

void RegisterViews() {
  using namespace Inkleaf;
  engine::RegisterClasses<NineGrid, ScrollBackground, TextVertical, RoundRectFitter, AutoResizeText, FitContentSize,
                          FontUpdater, ScrollRectHandler, ScrollRectFix>();
}
