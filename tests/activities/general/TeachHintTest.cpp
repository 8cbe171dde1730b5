#include "activities/general/hints/TeachHintBehavior.h"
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
  teacher.Object().Destroy();
  world.Run(0.1);
  EXPECT_FALSE(stage->hintFinger->IsActive() || speaks());
}

}  // namespace
}  // namespace ZM::LK::Core
