#include "lesson/stage/RegisterLessonStage.h"

#include "engine/fields/RegisterClass.h"
#include "lesson/stage/behaviours/BackgroundBehaviours.h"
#include "lesson/stage/behaviours/BounceBehaviour.h"
#include "lesson/stage/behaviours/ColorBehaviours.h"
#include "lesson/stage/behaviours/ExchangeDragItemBehaviour.h"
#include "lesson/stage/behaviours/FlowBehaviours.h"
#include "lesson/stage/behaviours/MoveBehaviours.h"
#include "lesson/stage/behaviours/PlayEffectBehaviour.h"
#include "lesson/stage/behaviours/PopupBehaviour.h"
#include "lesson/stage/behaviours/SoundBehaviours.h"
#include "lesson/stage/behaviours/StateBehaviours.h"
#include "lesson/stage/behaviours/SwitchBehaviours.h"
#include "lesson/stage/chains/TapInteract.h"
#include "lesson/stage/frames/LKSVGFrameAnimationPlayer.h"
#include "lesson/stage/frames/SVGAnimatorTester.h"
#include "lesson/stage/frames/SVGTween.h"
#include "lesson/stage/layout/PieChartSVG.h"
#include "lesson/stage/layout/SVGScroller.h"
#include "lesson/stage/layout/TransformList.h"
#include "lesson/stage/scene/DottedPath.h"
#include "lesson/stage/scene/Loader.h"
#include "lesson/stage/scene/MonoBase.h"
#include "lesson/stage/scene/TVController.h"
#include "lesson/stage/sound/ActivitySoundManager.h"
#include "lesson/stage/tweens/AmbientAnimations.h"
#include "lesson/stage/tweens/DarkMask.h"
#include "lesson/stage/tweens/TweenerDestroyHelper.h"

void RegisterLessonStage() {
  using engine::RegisterClasses;
  using namespace ZM::LK::Core;
  using namespace ZM::LK::Lesson;
  RegisterClasses<TapChecker, TapCheckerWithLayer, TapInteract, RapidTapInteract, Loader, MonoBaseRunner,
                  TVController>();
  RegisterClasses<ActiveBehaviour, EnableBehaviour, EnableMultiBehaviour, HideObjectBehavior, BounceBehaviour,
                  ChangeAlphaBehaviour, ChangeColorBehaviour, ChangeSceneNodeColorBehavior, MoveBehaviour,
                  MovePathBehavior, PopupBehaviour>();
  RegisterClasses<ChangeSortingBehaviour, LockRotationBehaviour, PlayAnimationBehaviour, TweenAnimationBehaviour,
                  DelayBehaviour, EngineEventProxyBehaviour, ConditionalBehaviour, QueueBehaviour, RandomBehaviour>();
  RegisterClasses<ActivitySoundManager, ActivitySoundCollecter, PlayVOBehaviour, StopVOBehaviour>();
  RegisterClasses<SVGFramesClip, SVGAnimator, SVGImageAnimator, SVGAnimatorRandom, SVGAnimatorTester,
                  LKSVGFrameAnimationPlayer, SVGTween>();
  RegisterClasses<ZM::LK::Utils::TweenerHolder, DarkMask, WaveAnimation, BreathAnimation, CloudAnimator,
                  TreeAnimator>();
  RegisterClasses<DotFollower, DotTransit, PathTriggers, SVGScroller, TransformList, TransformManager, PieChartSVG>();
  RegisterClasses<LessonBackground, CustomBackground, LessonBackgroundLoader, LessonUtils, LessonUtilsHolder,
                  ChangeBackgroundBehaviour, ChangeBackgroundImmediately, PlayEffectBehaviour, SwitchPostionBehaviour,
                  PlayCharacterVOBehavior, ComponentTriggerBehaviour, SendCompEventBehaviour, LessonDragItem,
                  ExchangeDragItemBehaviour>();
}
