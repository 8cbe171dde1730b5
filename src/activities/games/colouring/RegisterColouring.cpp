#include "activities/games/colouring/LKPaintingActivity.h"
#include "activities/games/colouring/LKPaintingManager.h"
#include "activities/games/colouring/PaintingDataInjecter.h"
#include "engine/fields/RegisterClass.h"

void RegisterColouring() {
  using namespace Inkleaf;
  using namespace Activity::PaintingActivity;
  engine::RegisterClasses<LKPaintingDrawer, LKPaintingArea, LKPaintingBrush, LKPaintingActivity, LKDragPaintingActivity,
                          ZM::LK::LessonModulize::PaintingDataInjecter, LKPainting, LKPaintingManager>();
}
