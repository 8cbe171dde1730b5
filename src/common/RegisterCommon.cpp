#include "common/collections/SpriteLibrary.h"
#include "common/effects/EffectController.h"
#include "common/effects/EffectPlayer.h"
#include "common/invokables/BcCachePosition.h"
#include "common/objects/ObjectPool.h"
#include "common/screen/AspectRatioHelper.h"
#include "common/screen/AutoFitScreen.h"
#include "common/screen/KeepInSquareArea.h"
#include "common/screen/ScreenAlign.h"
#include "common/screen/ScreenReferenceTool.h"
#include "common/scrolling/LKUINestedScrollRectHelper.h"
#include "common/scrolling/LoopScroller.h"
#include "common/scrolling/UIScrollView.h"
#include "common/scrolling/UiEventHandler.h"
#include "common/scrolling/ZMInfiniteScrollPositioner.h"
#include "engine/fields/RegisterClass.h"

void RegisterCommon() {
  using namespace Inkleaf;
  using engine::RegisterClasses;
  using namespace ZMCommon;
  using namespace ZumokoWorld::Core::Effects;
  using namespace ZumokoWorld::Playables::ComponentUtils::Invokables;
  RegisterClasses<SpriteLibrary, ObjectPool, EffectPlayer, EffectPlayerAutoDestroy, RandomParticleStartColor>();
  RegisterClasses<Invokable, BcCachePosition, BcCacheLocalPosition, EffectData, EffectTrigger, EffectController>();
  RegisterClasses<AutoFitScreen, KeepInSquareArea, ScreenAlign, AspectRatioHelper, ScreenReferenceTool>();
  RegisterClasses<UIScrollView, LoopScroller, ZMInfiniteScrollPositioner, LKUINestedScrollRectHelper,
                  LKUINestedScrollRectContentMessenger, UiEventHandler>();
}
