#include "engine/fields/RegisterClass.h"
#include "lesson/props/pictures/BcAssetRenderer.h"
#include "lesson/props/pictures/ChangeSVGBehaviour.h"
#include "lesson/props/pictures/SVGFramesClipSequence.h"

void RegisterPropsPictures() {
  using namespace Inkleaf;
  engine::RegisterClasses<BcAssetRenderer, SVGFramesClipSequence, ChangeSVGBehaviour, SVGDebugMesh>();
}
