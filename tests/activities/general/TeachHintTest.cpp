#include "engine/window/WindowEvents.h"
#include "lesson/runner/practice/TeachHintBehavior.h"
#include "lesson/stage/StageTest.h"

using namespace engine;

namespace ZM::LK::Core {
namespace {

TEST_F(StageTest, AGestureIsTaughtOnlyToAChildWhoWaits) {
  auto& teacher = SceneObject::Make("Game").Add<Inkleaf::TeachHintBehavior>();
  const auto speaks = [] { return ActivitySoundManager::IsSoundPlaying("DragMoveHintSound"); };
  teacher.SetHintConfig({}, Bind(this, [asked = Note("asked")](bool) { asked(); }));
  teacher.ShowActivityTeachHint(5);
  world.Run(1);
  teacher.StopTeachHint();
  teacher.ShowActivityTeachHint(5);
  world.Run(1);
  teacher.ShowActivityTeachHint(5);
  EXPECT_EQ(Told(5.1), "asked 7.0 ");
  EXPECT_TRUE(stage->hintFinger->IsActive() && speaks());
  teacher.SetOriginPos({3, 0, 0});
  EXPECT_EQ(At(*stage->hintFinger).x, 3);

  teacher.HandleCompEvent(CompEvent::StopSoundPlay);
  world.Run(0.1);
  EXPECT_FALSE(speaks()) << "a word that was touched is said";
  world.Run(7.4);
  EXPECT_FALSE(speaks()) << "the question is being read";
  teacher.HandleCompEvent(CompEvent::QuestionVoiceFinish);
  EXPECT_TRUE(stage->hintFinger->IsActive() && speaks());
  int timesSaid = 0;
  for (int tenth = 0; tenth < 600; ++tenth) {
    const bool spoke = speaks();
    world.Run(0.1);
    timesSaid += !spoke && speaks();
  }
  EXPECT_THAT(timesSaid, testing::AllOf(testing::Ge(2), testing::Le(5))) << "it stays, but doesn't nag";
  teacher.Object().Destroy();
  world.Run(0.1);
  EXPECT_FALSE(stage->hintFinger->IsActive() || speaks());
}

TEST_F(StageTest, AGestureIsNotTaughtToAChildWhoIsMoving) {
  auto& teacher = SceneObject::Make("Game").Add<Inkleaf::TeachHintBehavior>();
  teacher.ShowActivityTeachHint(5);
  world.Run(4);
  WindowEvents::Instance().Add({.kind = WindowEvent::Kind::TouchDown, .position = {10, 10}});
  world.Run(3);
  EXPECT_FALSE(teacher.IsShown());
  WindowEvents::Instance().Add({.kind = WindowEvent::Kind::TouchUp, .position = {10, 10}});
  world.Run(1);
  EXPECT_FALSE(teacher.IsShown()) << "it hears what came of its move";
  world.Run(2);
  EXPECT_TRUE(teacher.IsShown());

  teacher.StopTeachHint();
  WindowEvents::Instance().Add({.kind = WindowEvent::Kind::TouchDown, .position = {10, 10}});
  teacher.ShowActivityTeachHint(5);
  world.Run(14);
  EXPECT_FALSE(teacher.IsShown());
  world.Run(2);
  EXPECT_TRUE(teacher.IsShown()) << "a hand that rests on the screen keeps no help away";
}

}  // namespace
}  // namespace ZM::LK::Core
