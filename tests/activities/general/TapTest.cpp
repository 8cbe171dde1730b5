#include "activities/general/ActivityTest.h"
#include "activities/general/parts/PlayVoiceButton.h"
#include "activities/general/seek/SeekGame.h"
#include "engine/files/Files.h"
#include "engine/stage/Picture.h"
#include "engine/ui/Text.h"
#include "input/ZMInput.h"

namespace ZM::LK::Lesson {
namespace {

using engine::SceneObject;
using testing::HasSubstr;

struct TapTest : ActivityTest {
  /// A and B are right, x and y wrong. The steps of A and y take two seconds, and B wants as many taps as is said.
  GeneralTapActivity& Make(const std::string& settings, int tapsForB = 1) {
    SceneObject& root = Build(fmt::format(R"({{
      "GeneralTapActivity": {{ "tapObjects": ["A", "B", "x", "y"], "doReward": false, {} }}, "children": [
        {{ "use": "parts/Card", "name": "A", "GeneralTapObject": {{ "finishListeners": "Long" }} }},
        {{ "use": "parts/Card", "name": "B", "GeneralTapObject": {{ "tapCount": {} }} }},
        {{ "use": "parts/Card", "name": "x", "GeneralTapObject": {{ "correct": false }} }},
        {{ "use": "parts/Card", "name": "y", "GeneralTapObject": {{ "correct": false, "finishListeners": "Longer" }} }},
        {{ "name": "Long", "DelayBehaviour": 2 }}, {{ "name": "Longer", "DelayBehaviour": 2 }} ] }})",
                                          settings, tapsForB));
    auto& activity = root.Need<GeneralTapActivity>();
    Begin(activity);
    return activity;
  }
};

TEST_F(TapTest, EndsWhenEnoughAreFoundAndAllHaveAnswered) {
  struct Case {
    std::string settings, taps;  // a dot is a wait of three seconds
    std::string ends;            // "now", "later" or "never"
    int stars;
    int tapsForB = 1;
  };
  for (const Case& c : std::vector<Case>{
           {"", "A.B", "now", 3},
           {"", "AB", "later", 3},
           {"", "A.yB", "later", 2},
           {"", "xxA.B", "now", 2},
           {"", "ABxy", "later", 3},
           {"", "AAx", "never", 2},
           {R"("tapOneFinish": true)", "xy.B", "now", 1},
           {R"("overrideCorrectTapCount": 1)", "B", "now", 3},
           {R"("overrideCorrectTapCount": 5)", "A.B", "now", 3},
           {R"("disableTapWhileInteracting": true)", "ABx", "never", 3},
           {R"("disableTapWhileInteracting": true)", "ABx.B", "now", 3},
           {"", "A.BB", "never", 3, 3},
           {"", "A.BBB", "now", 3, 3},
       }) {
    SCOPED_TRACE(c.settings + " " + c.taps);
    GeneralTapActivity& activity = Make(c.settings, c.tapsForB);
    for (char tap : c.taps) tap == '.' ? world.Run(3) : Tap(activity.Object(), std::string(1, tap));
    const bool now = !activity.IsPractising();
    world.Run(3);
    EXPECT_EQ(now ? "now" : activity.IsPractising() ? "never" : "later", c.ends);
    EXPECT_EQ(activity.GetStarNum(), c.stars);
    activity.Object().DestroyNow();
  }
}

TEST_F(TapTest, TheNextTouchEndsItForWhoWantsThat) {
  GeneralTapActivity& activity = Make("");
  ZMCommon::ZMInput& input = ZMCommon::ZMInput::Instance();
  const std::size_t others = input.OnTouchDown.Count();
  input.OnTouchDown.Add(&activity, &GeneralInteractActivity::Handle_OnTouchDown);
  ZMCommon::ZMTouch touch;
  input.OnTouchDown(touch);
  EXPECT_EQ(input.OnTouchDown.Count(), others) << "once is enough";
  world.Run(5);
  EXPECT_FALSE(activity.IsPractising());
}

TEST_F(TapTest, ThingsHopEveryFiveSecondsButNotRightAfterATap) {
  GeneralTapActivity& activity = Make("");
  const SceneObject& picture = Named(activity.Object(), "A/Visual");
  std::vector<int> hops;
  bool up = false;
  for (int tenth = 0; tenth < 150; ++tenth) {
    if (tenth == 100) Tap(activity.Object(), "x");
    world.Run(0.1, 0.01);
    if (!std::exchange(up, At(picture).y > 0.01f) && up) hops.push_back((tenth + 3) / 10);
  }
  EXPECT_THAT(hops, testing::ElementsAre(1, 6, 13));
}

TEST_F(TapTest, TheExampleOfTheActivitiesPagePlays) {
  const std::string page = engine::Files::ReadText("docs/authoring/activities.md").value_or("");
  const auto first = page.find(R"({ "use": "activities/Activity")");
  SceneObject& root = Build(page.substr(first, page.find("\n\n", first) - first));
  auto& activity = root.Need<GeneralTapActivity>();
  Begin(activity);
  EXPECT_TRUE(root.NeedBelow<Inkleaf::PlayVoiceButton>().IsPlaying());
  for (const char* thing : {"Snail", "Bird", "Bird"}) Tap(root, thing);
  EXPECT_TRUE(Core::ActivitySoundManager::IsSoundPlaying("ding-dong"));
  world.Run(3);
  EXPECT_FALSE(activity.IsPractising());
  EXPECT_EQ(activity.GetStarNum(), 2);
}

TEST_F(TapTest, NeverKeepsTheChild) {
  Make(R"("skipActivity": true)");
  EXPECT_EQ(Told(1), "finished 0.0 ");
  Make("").AutoFinish();
  EXPECT_EQ(Told(3), "finished 2.0 ");

  Begin(Build(R"({ "GeneralTapActivity": { "doReward": false } })").Need<GeneralTapActivity>());
  EXPECT_THAT(log.Take(), testing::Contains(HasSubstr("has no right thing")));
  EXPECT_THAT(Told(5), HasSubstr("finished"));
}

TEST_F(TapTest, ASeekGameCountsEachWrongThingOnceAndWaitsForItsWords) {
  SceneObject& root = Build(R"({ "use": "parts/Seek", "scale": 2, "SeekGame": { "choices": [
    { "icon": "layers/hello#fenno", "feedbackSound": "teacher: 小狐[xiǎo hú]" }, { "icon": "layers/hello#flower" },
    { "icon": "layers/hello#zumo", "isCorrect": true, "feedbackIcon": "layers/hello-again#zumo" },
    { "icon": "layers/hello#bird", "isCorrect": true, "feedbackSound": "song" } ] } })");
  auto& game = root.Need<TapGame::SeekGame>();
  game.Init();
  game.OnGameEnd = Note("end");
  const SceneObject& flower = Named(root, "flower");
  const engine::Box drawn = engine::BoundsBelow(flower), touched = flower.Need<engine::Collider>().WorldBounds();
  EXPECT_NEAR(At(flower).x, -7.7, 0.3);
  EXPECT_LT(glm::distance(drawn.min, touched.min) + glm::distance(drawn.max, touched.max), 0.01f);
  EXPECT_TRUE(game.HasCorrectItem());

  Tap(root, "zumo");  // too early
  game.StartGame();
  for (const char* thing : {"fenno", "fenno", "fenno"}) Tap(root, thing);
  EXPECT_EQ(game.WrongCount(), 3);
  EXPECT_TRUE(Named(root, "NameTag/Paper").IsActive());
  EXPECT_EQ(game.GetStarNum(), 2);
  game.wrongOptionsDisappear = true;
  for (const char* thing : {"flower", "flower", "bird", "bird"}) Tap(root, thing);
  EXPECT_EQ(game.WrongCount(), 4);
  EXPECT_EQ(game.GetStarNum(), 1);
  EXPECT_FALSE(game.IsFinished());
  EXPECT_TRUE(Named(root, "Point1/Open").IsActive());
  EXPECT_FALSE(Named(root, "Point2/Open").IsActive());

  Tap(root, "zumo");
  EXPECT_EQ(Named(root, "zumo/Visual/Icon").Need<engine::Picture>().picture.Path(), "layers/hello-again#zumo");
  const engine::Transform& visual = Named(root, "zumo/Visual").transform;
  EXPECT_LT(visual.LocalScale().y, 0.9) << "it comes up";
  EXPECT_EQ(Told(15), "");
  world.Run(30);
  EXPECT_THAT(told, testing::MatchesRegex("end [0-9.]+ "));
  EXPECT_EQ(Named(root, "fenno/Visual").transform.LocalScale().x, 0);
  EXPECT_EQ(visual.LocalScale().y, 1);
}

/// A lesson that was downloaded for another version of the application may show what this one doesn't have.
TEST_F(TapTest, NobodyHasToFindWhatHasNoPicture) {
  for (const char* missing : {"layers/no-such-scene#bird", "layers/hello#no-such-bird"}) {
    SceneObject& root = Build(fmt::format(
        R"({{ "use": "parts/Seek", "SeekGame": {{ "choices": [ {{ "icon": "{}", "isCorrect": true }} ] }} }})",
        missing));
    EXPECT_THAT(log.Take(), testing::Contains(HasSubstr("VectorPicture")));
    EXPECT_THROW(root.Need<TapGame::SeekGame>().Init(), std::runtime_error) << missing;
  }
}

}  // namespace
}  // namespace ZM::LK::Lesson
