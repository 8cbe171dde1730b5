/*
 * Makes the example classes known to the engine, in one function that passes them as template
 * arguments. A further example needs both its header above and its name in one of the calls.
 */
#include "devtools/examples/DeviceExample.h"
#include "devtools/examples/EnginePromiseUsageSample.h"
#include "devtools/examples/ExampleList.h"
#include "devtools/examples/ExampleLoader.h"
#include "devtools/examples/ExpansionFileExample.h"
#include "devtools/examples/FilmExample.h"
#include "devtools/examples/HubExample.h"
#include "devtools/examples/LessonsListExample.h"
#include "devtools/examples/NativeExamples.h"
#include "devtools/examples/SVGAnimatorTester.h"
#include "devtools/examples/SceneUtilities.h"
#include "devtools/examples/SoundManagerExample.h"
#include "devtools/examples/ZMAccountWelcomeUIDummyFullCustomExample.h"
#include "devtools/examples/ZMAnalyticsExample.h"
#include "devtools/examples/ZMGesturesExample.h"
#include "devtools/examples/ZMMyCenterExample.h"
#include "devtools/examples/ZMTweenTransformTesting.h"
#include "devtools/examples/ZMWeChatExample.h"
#include "devtools/examples/painting/DemoScenes.h"
#include "devtools/examples/painting/Menu.h"
#include "engine/fields/RegisterClass.h"

void RegisterExamples() {
  engine::RegisterClasses<ZMCommon::Loader, ZMCommon::ExampleLoader, Inkleaf::ExampleList>();
  // No using directive applies yet at this point, so these names are written with their
  // namespaces.
  engine::RegisterClasses<Inkleaf::DeviceExample, Inkleaf::EnginePromiseUsageSample, Inkleaf::ExpansionFileExample,
                          Inkleaf::FilmExample, Inkleaf::HubExample, Inkleaf::LessonsListExample,
                          ZMCommon::SoundExample::SoundManagerExample, ZM::Base::ZMTweenTransformTesting,
                          ZM::Base::ZMTweenRectTransformTesting, Inkleaf::ZMWeChatExample>();
  using namespace Inkleaf;
  // Classes that only hold data or mark an object are registered in the same way as those with
  // behaviour.
  engine::RegisterClasses<ExampleServiceOverlay, ExampleMarketingPopup, ZMMyCenterExample, ZMAnalyticsExample,
                          ZMGesturesExample, ZMNativeUtilityDemo, WebViewOrientationExample, ZMSortingProxyExample,
                          HideObjectByName, EnemyListenListEvent, GeneralAttachCompnent, GeneralInteractComponent>();
  // CharacterCardAsset is a data asset and not a component, but it goes through the same template.
  engine::RegisterClasses<ZMDeepLinkerTestAccessPoint, FennoFeeding::CharacterCardAsset>();
  // These two are outside Inkleaf, so the directive above doesn't shorten their names.
  engine::RegisterClasses<ZM::LK::Core::SVGAnimatorTester, ZM::Account::ZMAccountWelcomeUIDummyFullCustomExample>();
  using namespace ZM::Painting::Examples;
  // Both using directives apply here. A class name that exists in Inkleaf as well as in the
  // painting examples would be ambiguous and would need its namespace.
  engine::RegisterClasses<ParentScene, BasicDemo, PaintingDemo, FramesPerSecond, Menu>();
}
