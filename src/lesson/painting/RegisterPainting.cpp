/*
 * Registers the painting classes with the engine in one call, with PaintingDrawer ahead of the
 * three drawers derived from it.
 */
#include "engine/fields/RegisterClass.h"
#include "lesson/painting/PaintingAdditionalMesh.h"
#include "lesson/painting/PaintingDrawers.h"

void RegisterPainting() {
  using namespace ZM::Painting;
  engine::RegisterClasses<Painting, PaintingAdditionalMesh, PaintProperties, PaintingDrawer, PaintingDrawerOnTouch,
                          PaintingDrawerOnCall, PaintingDrawerOnDrag>();
}
