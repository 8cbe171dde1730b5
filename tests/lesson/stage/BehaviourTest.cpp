#include "engine/scene/World.h"
#include "engine/stage/Picture.h"
#include "lesson/stage/behaviours/BounceBehaviour.h"
#include "lesson/stage/behaviours/FlowBehaviours.h"
#include "lesson/stage/behaviours/MoveBehaviours.h"
#include "lesson/stage/behaviours/PopupBehaviour.h"
#include "lesson/stage/behaviours/SwitchBehaviours.h"
#include "lesson/stage/frames/SVGAnimatorBase.h"
#include "lesson/stage/tweens/InteractTweener.h"
#include "lesson/stage/tweens/TweenerDestroyHelper.h"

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
  for (const auto type : {BounceBehaviour::Type::Pulse, BounceBehaviour::Type::Shake_Vertical, BounceBehaviour::Type::Wave}) {
    finished = 0;
    auto& bounce = Make<BounceBehaviour>([&](BounceBehaviour& made) { made.bounceType = type; });
    Begin(bounce);
    world.Run(0.1, 0.05);
    const engine::Transform& place = bounce.GetTransform();
    EXPECT_TRUE(place.LocalScale() != glm::vec3(1) || place.LocalPosition() != glm::vec3(0) || place.LocalAngles().z > 0.1f);
    world.Run(0.55, 0.05);
    EXPECT_EQ(finished, 0);
    world.Run(0.15, 0.05);
    EXPECT_EQ(finished, 1);
    EXPECT_EQ(place.LocalPosition(), glm::vec3(0));
    EXPECT_NEAR(place.LocalScale().x, 1, 1e-5);
  }
}

TEST_F(BehaviourTest, AMoveTakesPlaceTurnAndSizeOfItsTarget) {
  SceneObject& target = SceneObject::Make("target");
  target.transform.SetPosition({4, 2, 0});
  target.transform.SetAngles({0, 0, 90});
  target.transform.SetLocalScale(glm::vec3(2));
  auto& move = Make<MoveBehaviour>([&](MoveBehaviour& made) { made.targetPosition = &target, made.pathOffset = {0, 3, 0}; });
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

}  // namespace
}  // namespace ZM::LK::Lesson
