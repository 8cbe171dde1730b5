#include "TouchWorld.h"
#include "engine/stage/Camera.h"
#include "input/IZMRaycastReceiverSortingProxy.h"
#include "input/ZMRaycastReceiver.h"
#include "input/ZMRaycaster.h"
#include "support/LogLines.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace Inkleaf {
namespace {

struct ZMRaycasterTest : TouchWorld, engine::Owner {
  std::vector<std::string> heard;

  void MakeCards(const std::string& children) {
    Make(children);
    for (ZMRaycastReceiver* receiver : top->GetAllBelow<ZMRaycastReceiver>()) {
      Listen(receiver->OnTouch, "touch");
      Listen(receiver->OnTouching, "touching");
      Listen(receiver->OnRelease, "release");
      Listen(receiver->OnTouchAndRelease, "tap");
    }
  }
  void Listen(engine::Event<const ZMRaycastHit&>& event, std::string what) {
    event.Add(this, [this, what](const ZMRaycastHit& hit) {
      heard.push_back(what + " " + hit.raycastReceiver->Object().Name());
    });
  }
  std::vector<std::string> Take() { return std::exchange(heard, {}); }
};

constexpr glm::vec2 kLeft{400, 250}, kRight{600, 250}, kNowhere{900, 250};
const std::string kTwoCards = R"(
  { "name": "A", "position": [-1, 0], "BoxCollider": 1, "ZMRaycastReceiver": {} },
  { "name": "B", "position": [1, 0], "BoxCollider": 1, "ZMRaycastReceiver": {} })";

TEST_F(ZMRaycasterTest, EachReceiverHearsOfTheFingerOverIt) {
  MakeCards(kTwoCards);
  Send(Kind::TouchDown, kLeft);
  Send(Kind::TouchMove, kRight);
  Send(Kind::TouchUp, kRight);
  EXPECT_THAT(Take(), ElementsAre("touch A", "touching B", "release B"));

  Send(Kind::TouchDown, kLeft);
  Send(Kind::TouchMove, kNowhere);
  Send(Kind::TouchUp, kLeft);
  EXPECT_THAT(Take(), ElementsAre("touch A", "release A", "tap A"));

  The<ZMRaycastReceiver>("A").SetEnabled(false);
  Send(Kind::TouchDown, kLeft);
  EXPECT_TRUE(ZMRaycaster::ProcessTouchDown(*ZMInput::GetTouch(0))) << "it still stops the finger";
  EXPECT_THAT(Take(), IsEmpty());
}

TEST_F(ZMRaycasterTest, AFingerMayMissByTheReachOfTheCamera) {
  MakeCards(kTwoCards);
  constexpr glm::vec2 kBesideA{470, 250}, kBesideB{530, 250}, kBetween{500, 250};
  const auto slide = [this](glm::vec2 from, glm::vec2 to) {
    Send(Kind::TouchDown, from);
    Send(Kind::TouchUp, to);
    return Take();
  };
  EXPECT_THAT(slide(kBesideA, kBesideA), IsEmpty());
  The<ZMRaycastCamera>("Camera").reach = 0.4f;
  EXPECT_THAT(slide(kBesideA, kBesideA), ElementsAre("touch A", "release A", "tap A"));
  EXPECT_THAT(slide(kBesideB, kBesideB), ElementsAre("touch B", "release B", "tap B"));
  EXPECT_THAT(slide(kBetween, kBetween), IsEmpty());
  EXPECT_THAT(slide(kLeft, kBesideA), ElementsAre("touch A", "release A", "tap A"));
  EXPECT_THAT(slide(kLeft, kBesideB), ElementsAre("touch A")) << "B wasn't meant";
  The<ZMRaycastCamera>("Camera").reach = 0.6f;
  EXPECT_THAT(slide({495, 250}, kLeft), ElementsAre("touch A", "release A", "tap A")) << "the nearer one is meant";
}

TEST_F(ZMRaycasterTest, ATouchIsCastOnceWhoeverAsksFirst) {
  MakeCards(kTwoCards);
  ZMTouch touch(7, engine::TouchPhase::Began, kLeft, {0, 0}, 0, false, true);
  for (int round = 0; round < 2; ++round) {
    touch.touchPhase = engine::TouchPhase::Began;
    EXPECT_TRUE(ZMRaycaster::ProcessTouchDown(touch));
    EXPECT_TRUE(ZMRaycaster::ProcessTouchDown(touch));
    ZMInput::Instance().HandleFakeTouch(touch);
    EXPECT_THAT(Take(), ElementsAre("touch A"));
    touch.touchPhase = engine::TouchPhase::Ended;
    ZMInput::Instance().HandleFakeTouch(touch);
    Take();
  }
  Find("Camera").DestroyNow();
  EXPECT_FALSE(ZMRaycaster::ProcessTouchDown(touch));
}

TEST_F(ZMRaycasterTest, ATapThatEndsItselfDoesNotSpoilTheNext) {
  MakeCards(kTwoCards);
  The<ZMRaycastReceiver>("A").OnTouch.Add(this, [](const ZMRaycastHit&) {
    ZMInput::Instance().DisableInput();
    ZMInput::Instance().EnableInput();
  });
  for (int round = 0; round < 2; ++round) {
    Send(Kind::TouchDown, kLeft);
    EXPECT_THAT(Take(), testing::Contains("touch A"));
    Send(Kind::TouchUp, kLeft);
    Take();
  }
  Send(Kind::TouchDown, kNowhere);
  Send(Kind::TouchUp, kLeft);
  EXPECT_THAT(Take(), ElementsAre("release A"));
}

TEST_F(ZMRaycasterTest, CamerasInFrontComeFirstAndTheInterfaceBlocksThem) {
  MakeCards(
      R"({ "name": "Front", "Camera": { "size": 2.5, "depth": 5 }, "ZMRaycastCamera": { "mask": ["Front"], "blockedByUI": false } },
    { "name": "A", "BoxCollider": 1, "ZMRaycastReceiver": {} },
    { "name": "Glass", "position": [0, 0, -1], "BoxCollider": 2 },
    { "name": "B", "layer": "Front", "BoxCollider": 1, "ZMRaycastReceiver": {} },
    { "name": "Page", "Canvas": {}, "children": [{ "name": "Area", "anchor": "stretch", "TouchArea": {}, "active": false }] })");
  The<ZMRaycastCamera>("Camera").mask = {"Default"};
  constexpr glm::vec2 kMiddle{500, 250};
  const auto tap = [&] {
    Send(Kind::TouchDown, kMiddle);
    Send(Kind::TouchUp, kMiddle);
    return Take();
  };
  Find("Glass").SetActive(false);
  EXPECT_THAT(tap(), ElementsAre("touch B", "release B", "tap B")) << "each camera has a receiver there";
  Find("Glass").SetActive(true);
  Find("Page/Area").SetActive(true);
  EXPECT_THAT(tap(), ElementsAre("touch B", "release B", "tap B"));
  The<ZMRaycastCamera>("Front").blockedByUI = true;
  EXPECT_THAT(tap(), IsEmpty());
  Find("Page/Area").SetActive(false);
  The<ZMRaycastCamera>("Front").SetEnabled(false);
  EXPECT_THAT(tap(), IsEmpty()) << "what lies in front hides A, though it hears nothing";
  Find("Glass").SetActive(false);
  EXPECT_THAT(tap(), ElementsAre("touch A", "release A", "tap A"));
}

struct TestOrder : engine::Component, IZMRaycastReceiverSortingProxy {
  int layer = 0, order = 0;
  int GetSortingLayerValue() const override { return layer; }
  int GetOrderInLayer() const override { return order; }
};

TEST_F(ZMRaycasterTest, SortedCamerasGoByWhatTheObjectsSay) {
  MakeCards(R"({ "name": "A", "position": [-0.1, 0], "BoxCollider": 1, "ZMRaycastReceiver": {} },
    { "name": "B", "position": [0.2, 0], "BoxCollider": 1, "ZMRaycastReceiver": {} })");
  The<ZMRaycastCamera>("Camera").raycastMode = ZMRaycastMode::Raycast2DSorted;
  const auto touched = [this] {
    Send(Kind::TouchDown, {500, 250});
    const std::string name = Take().at(0);
    Send(Kind::TouchUp, {900, 250});
    return name;
  };
  LogLines log;
  touched();
  EXPECT_THAT(log.Take(), testing::Contains("Raycast receiver: A doesn't implement IZMRaycastReceiverSortingProxy."));

  auto &a = Find("A").Add<TestOrder>(), &b = Find("B").Add<TestOrder>();
  EXPECT_EQ(touched(), "touch A") << "its middle is nearer";
  b.order = 1;
  EXPECT_EQ(touched(), "touch B");
  a.layer = 1;
  EXPECT_EQ(touched(), "touch A");
}

TEST_F(ZMRaycasterTest, AReceiverNeedsACollider) {
  LogLines log;
  Make(R"({ "name": "A", "ZMRaycastReceiver": {} })");
  EXPECT_THAT(log.Take(), ElementsAre("error: Raycast receiver: A needs a collider"));
}

}  // namespace
}  // namespace Inkleaf
