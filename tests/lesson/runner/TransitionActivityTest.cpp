#include "engine/assets/Template.h"
#include "engine/fields/Classes.h"
#include "lesson/runner/intro/TransitionActivity.h"

#include <gtest/gtest.h>

using namespace engine;

namespace ZM::LK::Core {
namespace {

TEST(TransitionActivityTest, ChangesTheSceneWhenItsCoverCallsBackAndEndsOnce) {
  RegisterAllClasses();
  const struct {
    const char *type, *state;
    int endsAtOnce;
    bool changesAtOnce;
  } cases[] = {
      {"Fast", "StartTransition", 0, false},
      {"Fast", "TransitionIn", 0, false},
      {"Fast", "TransitionOut", 1, false},
      {"AirPlane", "TransitionIn", 1, true},  // there is none
  };
  for (const auto& one : cases) {
    SCOPED_TRACE(fmt::format("{} {}", one.type, one.state));
    World world;
    SceneObject& step = Template::Parse(fmt::format(R"({{
      "FastTransition": {{ "startPos": ".", "waitPos": ".", "endPos": ".", "visual": "." }},
      "TransitionActivity": {{ "currentTransitionType": "{}", "currentTransitionState": "{}",
                               "showUIList": "New", "hideUIList": "Old" }},
      "children": [{{ "name": "Old" }}, {{ "name": "New", "active": false }}] }})",
                                                    one.type, one.state),
                                        "step")
                            ->Make();
    int ends = 0;
    step.Need<Activity>().StartActivity(Bind(&step, [&](Activity&) { ++ends; }));
    EXPECT_EQ(ends, one.endsAtOnce);
    EXPECT_EQ(step.Find("New")->IsActive(), one.changesAtOnce);
    world.Run(0.5);
    EXPECT_TRUE(step.Find("New")->IsActive() && !step.Find("Old")->IsActive());
    world.Run(1);
    EXPECT_EQ(ends, 1);
  }
}

}  // namespace
}  // namespace ZM::LK::Core
