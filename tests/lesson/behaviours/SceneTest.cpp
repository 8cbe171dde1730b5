#include "engine/files/Files.h"
#include "engine/tween/Tween.h"
#include "input/TouchWorld.h"
#include "lesson/chains/TapInteract.h"
#include "lesson/loading/BaseScene.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "support/LogLines.h"
#include "support/ShippedAssets.h"
#include "support/TestScenes.h"

// Scenes as authors write them, played with a finger.

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

namespace ZM::LK::Core {
namespace {

struct SceneTest : Inkleaf::TouchWorld, engine::Owner {
  static constexpr glm::vec2 kMiddle{500, 250};
  LogLines log;
  std::vector<std::string> said;

  const ShippedAssets assets;

  SceneTest() {
    ActivitySoundManager::OnSoundPlay().Add(this, [this](const std::string& sound) { said.push_back(sound); });
  }

  /// A thing in the middle whose tap starts the step "First".
  void MakeThing(const std::string& children, const std::string& autoSetup = "true") {
    Make(R"({ "name": "Sounds", "ActivitySoundManager": { "soundPlayer": "Sounds", "autoInitialize": true },
              "SoundPlayer": { "soundLists": ["Sounds"] }, "SoundList": {} },
            { "name": "Thing", "BoxCollider": 3, "ZMRaycastReceiver": {}, "TapChecker": {},
              "TapInteract": { "finishListeners": ["First"], "autoSetup": )" +
         autoSetup + R"( }, "children": [)" + children +
         R"(, { "name": "Says", "PlayVOBehaviour": { "vos": ["tap"] } } ] })");
  }
  std::vector<std::string> Problems() {
    auto lines = log.Take();
    std::erase_if(lines, [](const std::string& line) {
      return !line.starts_with("error") && !line.starts_with("exception") && !line.starts_with("warning");
    });
    return lines;
  }
  void Tap(glm::vec2 at = kMiddle, double seconds = 0.1, glm::vec2 slide = {0, 0}) {
    Send(Kind::TouchDown, at);
    world.Run(seconds);
    Send(Kind::TouchMove, at + slide);
    Send(Kind::TouchUp, at + slide);
  }
};

TEST_F(SceneTest, TheExampleOfTheScenesPageAnswers) {
  const std::string page = engine::Files::ReadText("docs/engine/scenes.md").value_or("");
  const auto first = page.find("\n    {");
  top = &engine::Template::Parse(page.substr(first, page.find("\n\n", first) - first), "docs/engine/scenes.md")->Make();
  world.Frame(0.02);
  Tap({360, 250});
  EXPECT_THAT(said, ElementsAre()) << "it wobbles first";
  world.Run(1);
  EXPECT_THAT(said, ElementsAre("bird"));

  said.clear();
  Tap({640, 250});
  world.Run(0.2);
  EXPECT_THAT(said, ElementsAre()) << "the slow first picture is still shown";
  world.Run(0.5);
  EXPECT_THAT(said, ElementsAre("pop"));
  EXPECT_FALSE(Find("Balloon").IsActive());
  EXPECT_THAT(Problems(), ElementsAre());
}

TEST_F(SceneTest, OnlyAShortTouchThatStaysIsATap) {
  MakeThing(R"({ "name": "First", "DelayBehaviour": { "finishListeners": ["Says"] } })");
  const struct {
    glm::vec2 at;
    double seconds;
    glm::vec2 slide;
    std::size_t taps;
  } cases[] = {{kMiddle, 0.2, {25, 0}, 1},  {kMiddle, 0.35, {0, 0}, 0},     {kMiddle, 0.1, {35, 0}, 0},
               {kMiddle, 0.1, {300, 0}, 0}, {{655, 250}, 0.1, {-10, 0}, 0}, {kMiddle, 0.1, {0, 0}, 1}};
  for (const auto& one : cases) {
    Tap(one.at, one.seconds, one.slide);
    world.Run(1);
    EXPECT_EQ(std::exchange(said, {}).size(), one.taps) << &one - cases;
  }
}

TEST_F(SceneTest, AChainFinishesWhateverBefallsAStep) {
  const struct {
    const char* step;
    const char* meanwhile;
    const char* logged = nullptr;
  } cases[] = {
      {R"("MoveBehaviour": {)", "", R"("targetPosition" is not set)"},
      {R"("MoveBehaviour": { "targetPosition": "Thing",)", "kill"},
      {R"("BounceBehaviour": {)", "kill"},
      {R"("PopupBehaviour": {)", "kill"},
      {R"("ChangeAlphaBehaviour": { "curve": [[0, 1], [1, 0]],)", "hide"},
      {R"("HideObjectBehavior": {)", ""},
      {R"("LockRotationBehaviour": {)", ""},
      {R"("QueueBehaviour": { "taskQueueType": "Circle",)", ""},
      {R"("ConditionalBehaviour": { "playType": "Once", "conditionalTriggers": [{ "behaviour": "Slow", "maxTrigger": 9 }],)",
       "tap"},
      {R"("QueueBehaviour": { "TaskList": ["Slow"],)", "destroy"},
  };
  for (const auto& one : cases) {
    SCOPED_TRACE(one.step);
    MakeThing(std::string(R"({ "name": "Slow", "DelayBehaviour": 1 }, { "name": "First", )") + one.step +
              R"( "finishListeners": ["Says"] } })");
    Tap();
    const std::string_view meanwhile = one.meanwhile;
    if (meanwhile == "kill") engine::Tween::KillAll(Find("Thing/First"));
    if (meanwhile == "hide") Find("Thing/First").SetActive(false);
    if (meanwhile == "destroy") Find("Thing/Slow").Destroy();
    if (meanwhile == "tap") Tap();
    world.Run(2);
    EXPECT_EQ(said.size(), 1u);
    Tap();
    world.Run(2);
    EXPECT_EQ(std::exchange(said, {}).size(), 2u) << "and so does the next tap's";
    if (one.logged) EXPECT_THAT(Problems(), Contains(HasSubstr(one.logged)));
    EXPECT_THAT(Problems(), ElementsAre());
    top->DestroyNow();
  }
}

TEST_F(SceneTest, AnAuthorsMistakesSpeak) {
  MakeThing(
      R"({ "name": "First", "DelayBehavior": {}, "EngineEventProxyBehaviour": { "Callback": ["Says:Bgin", "Sais:Begin"] } })",
      "false");
  Tap();
  EXPECT_THAT(Problems(), testing::UnorderedElementsAre(HasSubstr(R"(did you mean "DelayBehaviour"?)"),
                                                        HasSubstr(R"(did you mean "Begin"?)"),
                                                        HasSubstr(R"(did you mean "Says"?)"), HasSubstr("autoSetup")));
}

TEST_F(SceneTest, AWordCutsOffTheOneBeforeUnlessThatMattersMore) {
  MakeThing(R"({ "name": "First", "PlayVOBehaviour": { "playType": "Once", "vos": [
      { "name": "a", "audioClips": ["song"], "interruptOrder": 1 },
      { "name": "b", "audioClips": ["song"], "interruptOrder": 2, "fading": true, "fadeOutTime": 5 },
      { "name": "c", "audioClips": ["song"], "interruptOrder": 1 } ] } })");
  for (int i = 0; i < 3; ++i) Tap();
  EXPECT_THAT(said, ElementsAre("a", "b"));
  EXPECT_FALSE(ActivitySoundManager::IsSoundPlaying("a"));
  ActivitySoundManager::StopSound("b");
  Tap();
  EXPECT_TRUE(ActivitySoundManager::IsSoundPlaying("b")) << "it fades away";
  EXPECT_THAT(said, ElementsAre("a", "b", "c"));
}

TEST_F(SceneTest, TheCoverOpensOnAControllerThatFails) {
  struct Broken : BaseScene {
    int calls = 0;
    void DoInitialize() override { throw std::runtime_error("broken " + std::to_string(++calls)); }
    void DoStart() override { DoInitialize(); }
  };
  const TestScenes scenes{"Empty", "Room"};
  ASSERT_TRUE(Loader::LoadScene("Room", LoadingScreenType::Normal));
  EXPECT_FALSE(Loader::LoadScene("Room", LoadingScreenType::Normal));
  const Broken& controller = world.Persistent<Broken>("Controller");
  for (int i = 0; i < 3; ++i) world.Run(0.6), world.Settle();
  EXPECT_EQ(controller.calls, 2);
  EXPECT_FALSE(Loader::IsLoading());

  MakeThing(R"({ "name": "First", "DelayBehaviour": { "finishListeners": ["Says"] } })");
  Tap();
  EXPECT_THAT(said, ElementsAre("tap"));
}

TEST_F(SceneTest, ASceneIsAddedToAnotherUntilItLetsTheLoaderGo) {
  const TestScenes scenes{"Room", "Attic"};
  world.scenes.Load("Room");
  ASSERT_TRUE(Loader::LoadScene("Attic", LoadingScreenType::LessonReview, true));
  for (int i = 0; i < 3; ++i) world.Run(0.6), world.Settle();
  EXPECT_TRUE(world.scenes.Find("Room"));
  EXPECT_TRUE(world.scenes.Find("Attic"));
  EXPECT_TRUE(Loader::IsLoading());
  Loader::ReleaseLoader();
  world.Run(0.6);
  EXPECT_FALSE(Loader::IsLoading());
  Loader::UnloadScene("Attic");
  world.Settle();
  world.Run(0.1);
  EXPECT_FALSE(world.scenes.Find("Attic"));

  // The pictures of a loading screen stay hidden: it fades.
  engine::SceneObject& cloud = engine::SceneObject::Make("Cloud");
  auto& screen = engine::SceneObject::Make("Screen").Add<Loader>(
      [&](Loader& made) { made.animationGroups = {{.type = LoadingScreenType::LessonReview, .visual = &cloud}}; });
  screen.Setup("Attic", LoadingScreenType::LessonReview, true);
  EXPECT_FALSE(cloud.IsActive());
}

}  // namespace
}  // namespace ZM::LK::Core
