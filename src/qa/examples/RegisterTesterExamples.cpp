/*
 * Registers the classes of the tester examples with the engine in two calls. A new example class
 * has to join one of the lists to be registered here.
 */
#include "engine/fields/RegisterClass.h"
#include "qa/examples/NativeExamples.h"
#include "qa/examples/SceneUtilities.h"
#include "qa/examples/ZMGesturesExample.h"

void RegisterTesterExamples() {
  using namespace Inkleaf;
  engine::RegisterClasses<ZMGesturesExample, ZMNativeUtilityDemo, WebViewOrientationExample, ZMSortingProxyExample,
                          HideObjectByName, EnemyListenListEvent, GeneralAttachCompnent, GeneralInteractComponent>();
  engine::RegisterClasses<ZMDeepLinkerTestAccessPoint, FennoFeeding::CharacterCardAsset>();
}
