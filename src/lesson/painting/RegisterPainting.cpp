#include "engine/fields/RegisterClass.h"
#include "lesson/painting/PaintingAdditionalMesh.h"
#include "lesson/painting/PaintingDrawers.h"
#include "lesson/painting/examples/DemoScenes.h"
#include "lesson/painting/examples/Menu.h"

void RegisterPainting() {
  using namespace ZM::Painting;
  using namespace Examples;
  engine::RegisterClasses<Painting, PaintingAdditionalMesh, PaintProperties, PaintingDrawer, PaintingDrawerOnTouch,
                          PaintingDrawerOnCall, PaintingDrawerOnDrag>();
  engine::RegisterClasses<ParentScene, BasicDemo, PaintingDemo, FramesPerSecond, Menu>();
}
