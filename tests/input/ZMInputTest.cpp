#include "TouchWorld.h"
#include "engine/run/Application.h"
#include "input/ZMInput.h"
#include "input/ZMTouchSimulator.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace Inkleaf {
namespace {

struct ZMInputTest : TouchWorld, engine::Owner {
  ZMInput& input = ZMInput::Instance();
  std::vector<std::string> heard;

  ZMInputTest() {
    input.OnTouchDown.Add(this, [this](ZMTouch& touch) { Hear("down", touch); });
    input.OnTouching.Add(this, [this](ZMTouch& touch) { Hear("touching", touch); });
    input.OnTouchUp.Add(this, [this](ZMTouch& touch) { Hear("up", touch); });
    world.Frame(0.02);
  }
  void Hear(const std::string& what, const ZMTouch& touch) {
    heard.push_back(fmt::format("{} {} {:+}", what, touch.fingerId, touch.deltaPosition.x));
  }
  std::vector<std::string> Take() { return std::exchange(heard, {}); }
};

TEST_F(ZMInputTest, FollowsTheFirstFingerAndNoOther) {
  Send(Kind::TouchDown, {100, 50}, 0);
  Send(Kind::TouchDown, {300, 50}, 1);
  Send(Kind::TouchMove, {110, 50}, 0);
  EXPECT_THAT(Take(), ElementsAre("down 0 +0", "touching 0 +0", "touching 0 +10"));
  EXPECT_EQ(ZMInput::TouchCount(), 1);
  EXPECT_EQ(ZMInput::GetTouch(0)->startPosition, glm::vec2(100, 50));
  EXPECT_EQ(ZMInput::GetTouch(1), nullptr);

  Send(Kind::TouchUp, {110, 50}, 0);
  Send(Kind::TouchMove, {400, 50}, 1);  // stays unheard for its whole life
  Send(Kind::TouchDown, {200, 50}, 2);
  Send(Kind::TouchUp, {200, 50}, 2);
  EXPECT_THAT(Take(), ElementsAre("up 0 +0", "down 0 +0", "up 0 +0"));
  EXPECT_EQ(ZMInput::TouchCount(), 0);
}

TEST_F(ZMInputTest, ATouchIsEndedByWhateverInterruptsIt) {
  const auto interrupts = std::vector<std::function<void()>>{
      [this] { input.DisableInput(); }, [this] { world.RaisePause(true); }, [this] { Queue(Kind::TouchCancel, {}); }};
  for (const auto& interrupt : interrupts) {
    Send(Kind::TouchDown, {100, 50});
    Take();
    interrupt();
    world.Frame(0.02);
    EXPECT_EQ(Take().size(), 1u);
    input.EnableInput();
    world.RaisePause(false);
    world.Frame(0.02);
    EXPECT_THAT(Take(), IsEmpty()) << "a finger that stays down is forgotten";
    Send(Kind::TouchUp, {100, 50});
    Take();
  }
}

TEST_F(ZMInputTest, ATapWhileTheScreenChangesItsSizeLeavesNoFingerDown) {
  Send(Kind::TouchDown, {100, 50});
  engine::Screen::Set({800, 600}, 254);
  for (const Kind kind : {Kind::TouchUp, Kind::TouchDown, Kind::TouchUp}) Queue(kind, {100, 50});
  for (int i = 0; i < 5; ++i) world.Frame(0.02);
  EXPECT_THAT(Take(), ElementsAre("down 0 +0", "up 0 +0", "down 0 +0", "up 0 +0"));
  Send(Kind::TouchDown, {100, 50});
  EXPECT_THAT(Take(), ElementsAre("down 0 +0"));
}

TEST_F(ZMInputTest, WhoHearsOfATouchMayEndIt) {
  input.OnTouchUp.Add(&input, &ZMInput::DisableInput);
  for (const bool early : {false, true}) {
    input.EnableInput();
    Send(Kind::TouchDown, {100, 50});
    Take();
    if (early) world.RaisePause(true);
    Send(Kind::TouchUp, {100, 50});
    EXPECT_THAT(Take(), ElementsAre("up 0 +0"));
    EXPECT_EQ(ZMInput::TouchCount(), 0);
    world.RaisePause(false);
  }
}

TEST_F(ZMInputTest, PlayedTouchesTakeTurnsWithRealOnes) {
  using Phase = engine::TouchPhase;
  ZMTouch fake(-2, Phase::Began, {5, 5}, {0, 0}, 0, false, true);
  const auto play = [&](Phase phase) {
    fake.touchPhase = phase;
    input.HandleFakeTouch(fake);
  };
  Send(Kind::TouchDown, {100, 50});
  play(Phase::Began);
  play(Phase::Moved);
  EXPECT_EQ(ZMInput::GetTouch(-2), nullptr);
  EXPECT_THAT(Take(), ElementsAre("down 0 +0", "touching -2 +0"));
  input.DisableInput();
  Take();
  play(Phase::Began);
  Send(Kind::TouchDown, {200, 50}, 1);
  EXPECT_EQ(ZMInput::GetTouch(-2), &fake);
  play(Phase::Ended);
  EXPECT_EQ(ZMInput::TouchCount(), 0);
  EXPECT_THAT(Take(), ElementsAre("down -2 +0", "up -2 +0"));
  EXPECT_EQ(fake.fingerId, -2) << "the record stays its owner's";
}

TEST_F(ZMInputTest, KeysMoveAFingerInTheEditorOnly) {
  const auto key = [this](Kind kind, const char* name) {
    engine::WindowEvents::Instance().Add({.kind = kind, .key = name});
    world.Frame(0.02);
  };
  Make(R"({ "name": "Elsewhere", "ZMKeyboardTouchSimulator": {} })");
  EXPECT_EQ(Find("Elsewhere").Get<ZMKeyboardTouchSimulator>(), nullptr);
  engine::Application::SetPlatform(engine::RunPlatform::Editor);
  Make(
      R"({ "name": "Keys", "ZMKeyboardTouchSimulator": { "speed": 100 } }, { "name": "Mirror", "ZMDoubleTouchSimulator": {} })");
  key(Kind::KeyDown, "Right Alt");
  key(Kind::KeyDown, "Right");
  key(Kind::KeyUp, "Right");
  key(Kind::KeyUp, "Right Alt");
  EXPECT_THAT(Take(), ElementsAre("down -2 +0", "touching -2 +2", "touching -2 +0", "up -2 +0"));

  Queue(Kind::Hover, {100, 50});
  key(Kind::KeyDown, "Left Alt");
  Send(Kind::Hover, {110, 60});
  key(Kind::KeyUp, "Left Alt");
  EXPECT_THAT(Take(), ElementsAre("touching -2 +90", "up -2 +0"));
}

}  // namespace
}  // namespace Inkleaf
