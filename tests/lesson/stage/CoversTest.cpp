#include "engine/assets/Template.h"
#include "engine/fields/Classes.h"
#include "engine/run/Screen.h"
#include "engine/stage/Camera.h"
#include "lesson/stage/covers/AirPlaneTransition.h"
#include "lesson/stage/covers/BrushTransitions.h"
#include "lesson/stage/covers/TransitionBehavior.h"

#include <gtest/gtest.h>

using namespace engine;

namespace ZM::LK::Core {
namespace {

using State = Transition::TransitionState;

class CoversTest : public testing::Test, public Owner {
 protected:
  CoversTest() {
    RegisterAllClasses();
    Resources::AddShipped();
  }
  SceneObject& MakeCovers() {
    const auto all = Resources::Load<Template>("covers/All");
    EXPECT_EQ(all->Faults(), 0);
    return all->Make();
  }
  /// Notes a word with the tenth of a second at which it comes.
  Callback<> Note(std::string word) {
    return Bind(this, [this, word] { told += fmt::format("{} {:.1f} ", word, Time::Now() - begun); });
  }
  std::string Play(Transition* cover, State state, int view = 0) {
    begun = Time::Now();
    Transition::Play(cover, state, Note("call"), view);
    world.Run(5, 0.005);
    return std::exchange(told, "");
  }

  World world;
  std::string told;
  double begun = 0;
};

TEST_F(CoversTest, EachKindTellsOfItsMomentsAndCanBePlayedAgain) {
  const struct {
    const char *name, *in, *out, *whole;
  } cases[] = {
      {"Rainbow", "covered 0.5 call 0.5 ", "end 0.5 call 0.5 ", "covered 0.5 call 0.5 end 1.0 "},
      {"YellowBrush", "covered 0.5 call 0.5 ", "end 0.5 call 0.5 ", "covered 1.1 call 1.1 end 1.1 "},
      {"GreenBrush", "covered 0.5 call 0.5 ", "end 0.5 call 0.5 ", "covered 1.0 call 1.0 end 1.0 "},
      {"FinishView", "covered 0.5 call 0.5 ", "end 0.5 call 0.5 ", "covered 0.5 call 0.5 end 1.3 "},
      {"Fast", "covered 0.4 call 0.4 ", "end 0.4 call 0.4 ", "covered 0.4 call 0.4 end 0.8 "},
      {"AirPlane", "covered 0.8 call 0.8 ", "end 0.8 call 0.8 ", "covered 1.6 end 3.2 call 3.2 "},
  };
  SceneObject& all = MakeCovers();
  for (const auto& one : cases) {
    SCOPED_TRACE(one.name);
    Transition& cover = all.Find(one.name)->Need<Transition>();
    cover.OnTransitionOnScreen.Add(Note("covered"));
    cover.OnTransitionEnd.Add(Note("end"));
    EXPECT_EQ(Play(&cover, State::StartTransition), one.whole);
    EXPECT_EQ(Play(&cover, State::TransitionIn), one.in);
    EXPECT_TRUE(cover.IsTransitionIn() && cover.coverPictures->IsActive());
    EXPECT_EQ(Play(&cover, State::TransitionOut), one.out);
    EXPECT_FALSE(cover.IsTransitionIn() || cover.coverPictures->IsActive());
  }
  EXPECT_FALSE(GreenBrushTransition::Instance()->tailEffectList.at(0)->Object().IsActive());
}

TEST_F(CoversTest, WateryStrokesComeDownAndGoBackUp) {
  for (const char* kind : {"Aqua", "Blue"}) {
    SceneObject& cover = Template::Parse(fmt::format(R"({{ "use": "covers/YellowBrush", "{}BrushTransition":
      {{ "brushTransformList": ["Brush1", "Brush2", "Brush3", "Brush4"], "topPositionY": 20 }} }})",
                                                     kind),
                                         kind)
                             ->Make();
    const Transform& stroke = cover.Find("Brush4")->transform;
    EXPECT_EQ(Play(cover.Get<Transition>(), State::TransitionIn), "call 1.1 ");
    EXPECT_EQ(stroke.Position().y, -2);
    EXPECT_EQ(Play(cover.Get<Transition>(), State::TransitionOut), "call 1.1 ");
    EXPECT_EQ(stroke.Position().y, 30);
  }
}

TEST_F(CoversTest, OneThatStandsBesideTheCameraGrowsWithItsViewToo) {
  Camera& camera = SceneObject::Make("Camera").Add<Camera>();
  camera.size = 5, camera.leastWidth = 20;
  Transition& cover = MakeCovers().Find("YellowBrush")->Need<Transition>();
  Play(&cover, State::TransitionIn);
  Screen::Set({1024, 768});
  world.Run(0.1);
  EXPECT_FLOAT_EQ(cover.coverPictures->transform.LocalScale().y, 1.5);
}

TEST_F(CoversTest, EveryEndMovesTheRotationOn) {
  SceneObject& all = MakeCovers();
  for (const char* name : {"Rainbow", "YellowBrush", "GreenBrush", "Rainbow"}) {
    Play(Transition::GetCurrentInstance(), State::TransitionIn);
    EXPECT_EQ(Transition::GetCurrentInstance()->Object().Name(), name);
    Play(Transition::GetCurrentInstance(), State::TransitionOut);
  }
  Play(all.Find("Fast")->Get<Transition>(), State::StartTransition);
  EXPECT_EQ(Transition::GetCurrentInstance(), GreenBrushTransition::Instance());
}

TEST_F(CoversTest, ALessonGoesOnWhereThereIsNothingToShow) {
  EXPECT_EQ(Play(Transition::GetCurrentInstance(), State::TransitionIn), "call 0.0 ");
  MakeCovers();
  EXPECT_EQ(Play(AirPlaneTransition::Instance(), State::StartTransition, -1), "call 0.0 ");
  YellowBrushTransition::Instance()->brushTransformList.clear();
  EXPECT_EQ(Play(YellowBrushTransition::Instance(), State::TransitionIn), "call 0.0 ");
}

TEST_F(CoversTest, AStepStartsItsChildrenBehindTheCover) {
  MakeCovers();
  SceneObject& step = Template::Parse(R"({ "TransitionBehavior": [
    { "currentTransitionState": "TransitionIn", "finishListeners": ".:TransitionBehavior#2" },
    { "currentTransitionState": "TransitionOut" } ] })",
                                      "step")
                          ->Make();
  step.Need<TransitionBehavior>().Begin();
  world.Run(0.9);
  EXPECT_TRUE(Transition::Instance()->IsTransitionIn());
  world.Run(0.2);
  EXPECT_FALSE(Transition::Instance()->IsTransitionIn());
}

}  // namespace
}  // namespace ZM::LK::Core
