/*
 * Makes the colouring classes known to the engine in one call; a new class has to be added to this
 * list by hand, since nothing here searches for it.
 */
#include "activities/characters/colouring/LKPaintingActivity.h"
#include "activities/characters/colouring/LKPaintingManager.h"
#include "activities/characters/colouring/PaintingDataInjecter.h"
#include "engine/fields/RegisterClass.h"

void RegisterColouring() {
  using namespace Inkleaf;
  using namespace Activity::PaintingActivity;
  engine::RegisterClasses<LKPaintingDrawer, LKPaintingArea, LKPaintingBrush, LKPaintingActivity, LKDragPaintingActivity,
                          ZM::LK::LessonModulize::PaintingDataInjecter, LKPainting, LKPaintingManager>();
}
