#include "engine/assets/Resources.h"
#include "engine/fields/Classes.h"
#include "engine/scene/World.h"
#include "engine/stage/Picture.h"
#include "engine/ui/Text.h"
#include "lesson/behaviours/BackgroundBehaviours.h"
#include "lesson/behaviours/BounceBehaviour.h"
#include "lesson/behaviours/MoveBehaviours.h"
#include "lesson/behaviours/PopupBehaviour.h"
#include "lesson/behaviours/SoundBehaviours.h"
#include "lesson/behaviours/StateBehaviours.h"
#include "lesson/behaviours/SwitchBehaviours.h"
#include "lesson/chains/ColorBehaviours.h"
#include "lesson/chains/FlowBehaviours.h"
#include "lesson/props/frames/LKSVGFrameAnimationPlayer.h"
#include "lesson/props/frames/SVGAnimatorBase.h"
#include "lesson/props/tweens/AmbientAnimations.h"
#include "lesson/props/tweens/InteractTweener.h"
#include "lesson/props/tweens/TweenerDestroyHelper.h"

#include <gtest/gtest.h>

namespace ZM::LK::Lesson {
namespace {

using engine::SceneObject;

struct BehaviourTest : testing::Test {
  engine::World world;
  int finished = 0;

  template <class T, class F>
  T& Make(F prepare) {
    T& made = SceneObject::Make("thing").Add<T>(prepare);
    made.DoInitialize();
    return made;
  }
  void Begin(FinishListener& step) {
    step.StartInteract(engine::Bind(&step, [this](FinishListener&) { ++finished; }));
  }
};

TEST_F(BehaviourTest, ABounceLastsItsTimeAndRestores) {
  for (const auto type :
       {BounceBehaviour::Type::Pulse, BounceBehaviour::Type::Shake_Vertical, BounceBehaviour::Type::Wave}) {
    finished = 0;
    auto& bounce = Make<BounceBehaviour>([&](BounceBehaviour& made) { made.bounceType = type; });
    Begin(bounce);
    world.Run(0.1, 0.05);
    const engine::Transform& place = bounce.GetTransform();
    EXPECT_TRUE(place.LocalScale() != glm::vec3(1) || place.LocalPosition() != glm::vec3(0) ||
                place.LocalAngles().z > 0.1f);
    world.Run(0.55, 0.05);
    EXPECT_EQ(finished, 0);
    world.Run(0.15, 0.05);
    EXPECT_EQ(finished, 1);
    EXPECT_EQ(place.LocalPosition(), glm::vec3(0));
    EXPECT_NEAR(place.LocalScale().x, 1, 1e-5);
  }
}

TEST_F(BehaviourTest, AStepThatIsTakenAwayMidwaySetsNothingOff) {
  auto& bounce = Make<BounceBehaviour>([](auto&) {});
  Begin(bounce);
  world.Run(0.1);
  bounce.Object().Destroy();
  world.Run(1);
  EXPECT_EQ(finished, 0);
}

TEST_F(BehaviourTest, AMoveTakesPlaceTurnAndSizeOfItsTarget) {
  SceneObject& target = SceneObject::Make("target");
  target.transform.SetPosition({4, 2, 0});
  target.transform.SetAngles({0, 0, 90});
  target.transform.SetLocalScale(glm::vec3(2));
  auto& move =
      Make<MoveBehaviour>([&](MoveBehaviour& made) { made.targetPosition = &target, made.pathOffset = {0, 3, 0}; });
  Begin(move);
  world.Run(0.5);
  EXPECT_GT(move.GetTransform().Position().y, 3);
  world.Run(0.6);
  EXPECT_NEAR(move.GetTransform().Position().x, 4, 1e-4);
  EXPECT_NEAR(move.GetTransform().Angles().z, 90, 1e-2);
  EXPECT_EQ(finished, 1);
}

TEST_F(BehaviourTest, QueuesAndConditionsCountTheirRuns) {
  std::string story;
  const auto step = [&](char name) -> engine::Ref<EngineEventProxyBehaviour> {
    auto& made = Make<EngineEventProxyBehaviour>([](auto&) {});
    made.Callback.Add(&made, [&story, name] { story += name; });
    return &made;
  };
  auto& queue = Make<QueueBehaviour>([&](QueueBehaviour& made) { made.TaskList = {step('a'), step('b')}; });
  for (int i = 0; i < 3; ++i) Begin(queue);
  EXPECT_EQ(story, "ab");
  EXPECT_EQ(finished, 3);

  story.clear();
  auto& choice = Make<ConditionalBehaviour>([&](ConditionalBehaviour& made) {
    made.conditionalTriggers = {{step('1'), 1, 1}, {step('2'), 2, 3}, {step('o'), 1, 9, true}};
  });
  for (int i = 0; i < 4; ++i) Begin(choice);
  EXPECT_EQ(story, "1o22");
  EXPECT_EQ(finished, 7);
}

TEST_F(BehaviourTest, PopupsShowThenHide) {
  auto& popup = Make<PopupBehaviour>([](auto&) {});
  EXPECT_EQ(popup.GetTransform().LocalScale().y, 0);
  Begin(popup);
  world.Run(1.1);
  EXPECT_NEAR(popup.GetTransform().LocalScale().y, 1, 1e-4);
  Begin(popup);
  world.Run(0.6);
  EXPECT_NEAR(popup.GetTransform().LocalScale().y, 0, 1e-4);
}

TEST_F(BehaviourTest, RecordedTweensEndTogether) {
  SceneObject& frog = SceneObject::Make("frog");
  int landed = 0;
  const engine::Callback<> onLanded(&frog, [&] { ++landed; });
  Utils::InteractTweener::Jump(frog, 0, onLanded);
  world.Run(0.1);
  EXPECT_TRUE(Utils::TweenerDestroyHelper::IsTweening(frog));
  Utils::TweenerDestroyHelper::KillTween(frog, true);
  EXPECT_EQ(landed, 1);
  EXPECT_EQ(frog.transform.LocalPosition().y, 0);
  Utils::InteractTweener::Jump(frog, 0, onLanded);
  Utils::TweenerDestroyHelper::KillTween(frog);
  world.Run(1);
  EXPECT_EQ(landed, 1);
}

TEST_F(BehaviourTest, MotionsThatOverlapComeBackToWhereTheFirstBegan) {
  SceneObject& frog = SceneObject::Make("frog");
  frog.transform.SetLocalPosition({0, 2, 0});
  int landed = 0;
  for (int i = 0; i < 20; ++i) {
    Utils::InteractTweener::Jump(frog, 0, {&frog, [&] { ++landed; }});
    Utils::InteractTweener::Breathe(frog);
    world.Run(0.15);
    EXPECT_GT(frog.transform.LocalPosition().y, 2.1);
  }
  world.Run(1);
  EXPECT_EQ(landed, 20);
  EXPECT_EQ(frog.transform.LocalPosition().y, 2);
  EXPECT_EQ(frog.transform.LocalScale().x, 1);
  for (int i = 0; i < 20; ++i) {
    Utils::InteractTweener::Breathing(frog, true);
    world.Run(0.5);
  }
  EXPECT_LE(frog.transform.LocalScale().x, 1.05f);
}

TEST_F(BehaviourTest, AFadeFollowsItsCurveAndKeepsTheColour) {
  auto& picture = SceneObject::Make("leaf").Add<engine::Picture>();
  picture.tint = {0, 1, 0, 1};
  auto& fade = Make<ChangeAlphaBehaviour>([&](ChangeAlphaBehaviour& made) {
    made.svgs = {&picture};
    made.curve.keys = {{0, 0.25f}, {1, 0.75f}};
  });
  EXPECT_EQ(picture.tint.a, 0.25f);
  Begin(fade);
  world.Run(0.5, 0.05);
  EXPECT_NEAR(picture.tint.a, 0.5f, 0.04);
  EXPECT_EQ(finished, 0);
  world.Run(0.6);
  EXPECT_EQ(picture.tint, (engine::Color{0, 1, 0, 0.75f}));
  EXPECT_EQ(finished, 1);
}

TEST_F(BehaviourTest, ALampIsDarkUntilItIsFirstSwitchedOn) {
  auto& lamp = SceneObject::Make("lamp").Add<engine::Picture>();
  const auto fade = [&lamp](float from, float to) -> engine::Ref<FinishListener> {
    return &SceneObject::Make("step").Add<ChangeAlphaBehaviour>([&](ChangeAlphaBehaviour& made) {
      made.svgs = {&lamp};
      made.curve.keys = {{0, from}, {1, to}};
    });
  };
  Make<QueueBehaviour>([&](QueueBehaviour& made) { made.TaskList = {fade(0, 1), fade(1, 0)}; });
  EXPECT_EQ(lamp.tint.a, 0);
}

TEST_F(BehaviourTest, ATextBlendsFromItsOwnColour) {
  auto& word = SceneObject::Make("word").Add<engine::Text>();
  word.color = {0, 0, 0.5f, 1};
  auto& step = word.Object().Add<ChangeColorBehaviour>([](ChangeColorBehaviour& made) {
    made.setStartColor = false;
    made.endColor = {1, 0, 0, 0};
    made.curve.keys = {{0, 0}, {1, 1}};
  });
  Begin(step);
  EXPECT_EQ(word.color, (engine::Color{0, 0, 0.5f, 1}));
  world.Run(1.1);
  EXPECT_EQ(word.color, (engine::Color{1, 0, 0, 1}));
  EXPECT_EQ(word.tint.a, 0) << "where another fade can bring it back";
}

TEST_F(BehaviourTest, ALockedCabinStaysUprightOnItsWheel) {
  SceneObject& wheel = SceneObject::Make("wheel");
  auto& lock =
      Make<LockRotationBehaviour>([](auto& made) { made.myAction = LockRotationBehaviour::ActionType::Toggle; });
  lock.Object().SetParent(&wheel);
  const auto turn = [&](float degrees) {
    wheel.transform.SetAngles({0, 0, degrees});
    world.Frame(0.02);
    return std::remainder(lock.GetTransform().Angles().z, 360.f);
  };
  EXPECT_NEAR(turn(40), 0, 0.01);
  Begin(lock);
  EXPECT_NEAR(turn(70), 30, 0.01);
  Begin(lock);
  EXPECT_NEAR(turn(120), 30, 0.01);
}

TEST_F(BehaviourTest, CloudsDriftAndComeRound) {
  SceneObject &left = SceneObject::Make("left"), &right = SceneObject::Make("right"),
              &cloud = SceneObject::Make("cloud");
  left.transform.SetPosition({-2, 0, 0});
  right.transform.SetPosition({2, 0, 0});
  auto& sky = SceneObject::Make("sky").Add<Core::CloudAnimator>();
  sky.clouds = {&cloud}, sky.leftBoarder = &left, sky.rightBoarder = &right, sky.speed = 1;
  world.Run(1.5);
  EXPECT_NEAR(cloud.transform.Position().x, 1.5, 0.05);
  world.Run(1);
  EXPECT_NEAR(cloud.transform.Position().x, -1.5, 0.05);
}

TEST_F(BehaviourTest, AToggleOpensAndClosesTheClipThatATimelineNames) {
  SceneObject& door = SceneObject::Make("door");
  auto& shown = door.Add<engine::Picture>();
  auto& animator = door.Add<Core::SVGAnimator>();
  for (const char* name : {"rattle", "open"}) {
    auto clip = std::make_shared<Core::SVGFramesClip>();
    clip->name = name;
    for (int i = 0; i < 6; ++i) clip->Frames.emplace_back(std::make_shared<engine::VectorPicture>());
    animator.clips.emplace_back(clip);
  }
  const auto pageAfter = [&](double seconds) {
    world.Run(seconds);
    const auto& frames = animator.clips[1]->Frames;
    return std::ranges::find(frames, shown.picture) - frames.begin();
  };
  auto& toggle = door.Add<PlayAnimationBehaviour>();
  toggle.animationType = PlayAnimationBehaviour::Type::Toggle;
  toggle.TimelineStart("PlayAnimation", "open");
  EXPECT_EQ(pageAfter(0.2), 2);
  EXPECT_EQ(pageAfter(1), 5);
  Begin(toggle);
  EXPECT_EQ(pageAfter(0.2), 3);
  EXPECT_EQ(pageAfter(1), 0);
}

TEST_F(BehaviourTest, FlipBooksHonourTheirRatesAndLoops) {
  using Core::SVGFramesClip;
  const auto picture = [] { return Core::VectorAsset(std::make_shared<engine::VectorPicture>()); };
  auto clip = std::make_shared<SVGFramesClip>();
  clip->name = "blink";
  const Core::VectorAsset a = picture(), b = picture(), c = picture();
  clip->framesWithFPS = {{a, 6}, {b, 12, "open"}, {c, 4}};
  EXPECT_EQ(clip->FramesWithFPS().size(), 6u);
  EXPECT_EQ(clip->Duration(), 0.5f);

  SceneObject& eye = SceneObject::Make("eye");
  auto& shown = eye.Add<engine::Picture>();
  auto& animator = eye.Add<Core::SVGAnimator>();
  animator.clips = {engine::Asset<SVGFramesClip>(clip)};
  animator.Play("blink");
  world.Run(0.1, 0.05);
  EXPECT_EQ(shown.picture, a);
  world.Run(0.1, 0.05);
  EXPECT_EQ(shown.picture, b);
  world.Run(0.5, 0.05);
  EXPECT_EQ(shown.picture, c);
  EXPECT_FALSE(animator.IsPlaying());

  clip->DefaultLoopType = SVGFramesClip::LoopType::PingPangOnce;
  animator.Play("blink");
  world.Run(0.9, 0.05);
  EXPECT_TRUE(animator.IsPlaying());
  world.Run(0.2, 0.05);
  EXPECT_EQ(shown.picture, a);
  EXPECT_FALSE(animator.IsPlaying());
}

TEST_F(BehaviourTest, ARowOfPicturesRunsInRoundsBothWays) {
  using Core::AnimationWrapMode;
  const auto run = [&](AnimationWrapMode mode, int loops, double seconds) {
    SceneObject& light = SceneObject::Make("light");
    auto& shown = light.Add<engine::Picture>();
    auto& player = light.Add<Core::LKSVGFrameAnimationPlayer>();
    for (int i = 0; i < 9; ++i) player.frames.push_back(Core::VectorAsset(std::make_shared<engine::VectorPicture>()));
    player.WrapMode = mode, player.Loops = loops;
    std::string story;
    player.OnPlay.Add(&player, [&] { story += '>'; });
    player.OnStop.Add(&player, [&] { story += '|'; });
    player.OnComplete.Add(&player, [&](Core::LKSVGFrameAnimationPlayer&) { story += '.'; });
    player.Play();
    world.Run(seconds, 0.05);
    story += std::to_string(std::ranges::find(player.frames, shown.picture) - player.frames.begin());
    light.DestroyNow();
    return story;
  };
  EXPECT_EQ(run(AnimationWrapMode::ONCE, -1, 0.3), ">5");  // half a second at 18 pictures a second
  EXPECT_EQ(run(AnimationWrapMode::ONCE, -1, 0.6), ">|.8");
  EXPECT_EQ(run(AnimationWrapMode::LOOP, 2, 1.3), ">5");
  EXPECT_EQ(run(AnimationWrapMode::LOOP, 2, 1.7).substr(0, 3), ">|.");
  EXPECT_EQ(run(AnimationWrapMode::PING_PONG, 1, 1.2), ">|.0");
}

TEST_F(BehaviourTest, ASpeakerTakesItsTime) {
  struct Parrot : engine::Component, Core::Speaks {
    float PlaySound() override { return 0.5f; }
  };
  Parrot& parrot = SceneObject::Make("parrot").Add<Parrot>();
  Begin(
      Make<ComponentTriggerBehaviour>([&](auto& made) { made.playVoiceButton = static_cast<Core::Speaks*>(&parrot); }));
  world.Run(0.4);
  EXPECT_EQ(finished, 0);
  world.Run(0.2);
  EXPECT_EQ(finished, 1);
}

TEST_F(BehaviourTest, TheStageParksTheBackgroundsThatArentShown) {
  RegisterAllClasses();
  engine::Resources::AddShipped();
  auto& stage = SceneObject::Make("stage").Add<Core::LessonUtils>();
  auto& loader = SceneObject::Make("backgrounds", &stage.Object()).Add<Core::LessonBackgroundLoader>();
  stage.backgroundLoader = &loader;
  const auto show = [&](Core::LessonBackgroundType type) {
    Begin(Make<ChangeBackgroundImmediately>([&](auto& made) { made.lessonBackgroundType = type; }));
  };
  show(Core::LessonBackgroundType::CustomColor);
  show(Core::LessonBackgroundType::Empty);
  EXPECT_EQ(finished, 2);
  EXPECT_EQ(loader.Object().Child(0).transform.LocalPosition().y, 20);
  EXPECT_EQ(loader.Object().Child(1).transform.LocalPosition().y, 0);
  EXPECT_EQ(loader.Object().Child(0).NeedBelow<engine::Picture>().tint, (engine::Color{0, 1, 1, 1}));
}

}  // namespace
}  // namespace ZM::LK::Lesson
