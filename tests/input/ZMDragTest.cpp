#include "TouchWorld.h"
#include "engine/fields/Classes.h"
#include "engine/physics/Body2D.h"
#include "input/drag/ZMDrag2D.h"
#include "support/LogLines.h"

#include <glm/trigonometric.hpp>

using testing::ElementsAre;
using testing::IsEmpty;

namespace Inkleaf {
namespace {

/// A card in the middle of a table of 8 by 4 units. 100 pixels are a unit, and a centimetre.
struct ZMDragTest : TouchWorld, engine::Owner {
  std::vector<std::string> heard;

  ZMDragTest() { RegisterAllClasses(); }
  ZMDrag2D& MakeCard(const std::string& settings = "", const std::string& more = "") {
    Make(R"({ "name": "Table", "ZMPlane": { "width": 8, "height": 4 } }, { "name": "Card", "BoxCollider": 1,
      "ZMRaycastReceiver": {}, "ZMDrag2D": { "dragAreaController": { "fallbackPlane": "Table", "dragOnPlane": true },
        "settings": { )" +
         settings + "} }, " + more + "}");
    auto& drag = The<ZMDrag2D>("Card");
    drag.OnDragStart.Add(this, [this](ZMDrag&) { heard.emplace_back("start"); });
    drag.OnDragging.Add(this, [this](ZMDrag&) { heard.emplace_back("dragging"); });
    drag.OnDragEnd.Add(this, [this](ZMDrag&) { heard.emplace_back("end"); });
    return drag;
  }
  glm::vec2 Card() const { return glm::vec2(Find("Card").transform.Position()); }
  std::vector<std::string> Take() { return std::exchange(heard, {}); }
};

constexpr glm::vec2 kMiddle{500, 250};

TEST_F(ZMDragTest, TheCardFollowsTheFingerAndStaysOnTheTable) {
  MakeCard();
  Send(Kind::TouchDown, kMiddle + glm::vec2(30, 0));
  Send(Kind::TouchMove, {700, 250});
  EXPECT_NEAR(Card().x, 0.4f, 0.001f) << "a fifth of the way in each frame";
  EXPECT_THAT(Take(), ElementsAre("start", "dragging"));
  world.Run(2);
  EXPECT_NEAR(Card().x, 2, 0.001f);
  Send(Kind::TouchMove, {1000, 500});
  world.Run(2);
  EXPECT_NEAR(glm::distance(Card(), {4, 2}), 0, 0.001f);
  Take();
  Send(Kind::TouchUp, kMiddle);
  EXPECT_THAT(Take(), ElementsAre("end"));
  world.Run(1);
  EXPECT_NEAR(Card().x, 4, 0.001f);
}

TEST_F(ZMDragTest, AnInterruptedTouchLeavesTheCardFree) {
  const std::pair<const char*, std::function<void(ZMDrag&)>> interruptions[] = {
      {"a pause in its first frame", [this](ZMDrag&) { world.RaisePause(true), world.RaisePause(false); }},
      {"input switched off in its first frame", [](ZMDrag&) { ZMInput::Instance().DisableInput(); }},
      {"no listeners while it is held", [this](ZMDrag& drag) { world.Run(0.1), drag.RemoveAllListeners(); }},
  };
  for (const auto& [name, interrupt] : interruptions) {
    ZMDrag& drag = MakeCard();
    Send(Kind::TouchDown, kMiddle);
    interrupt(drag);
    ZMInput::Instance().EnableInput();
    Send(Kind::TouchUp, kMiddle);
    Send(Kind::TouchDown, {800, 400});
    world.Run(0.5);
    EXPECT_EQ(drag.State(), ZMDrag::DragState::Idle) << name;
    EXPECT_NEAR(glm::length(Card()), 0, 0.001f) << name;
    Send(Kind::TouchUp, {800, 400});
    top->DestroyNow();
  }
}

TEST_F(ZMDragTest, TheCardStaysInTheHandWhenTheWindowGrows) {
  MakeCard(R"("keepInitialTouchScreenOffset": true)");
  Send(Kind::TouchDown, kMiddle + glm::vec2(40, 0));
  engine::Screen::Set({2000, 1000}, 254);
  Send(Kind::TouchMove, {1080, 500});
  world.Run(1);
  EXPECT_NEAR(Card().x, 0, 0.001f);
}

TEST_F(ZMDragTest, ADragWaitsForAFingerThatSlipsOff) {
  ZMDrag& drag = MakeCard(R"("slipTime": 0.4)");
  const auto ends = [this] { return std::ranges::count(Take(), "end"); };
  const auto slip = [this](float from, float to) {
    Send(Kind::TouchDown, {from, 250});
    Send(Kind::TouchMove, {to, 250});
    Send(Kind::TouchUp, {to, 250});
    world.Run(0.3);
  };
  slip(500, 600);
  slip(600, 700);
  EXPECT_EQ(std::ranges::count(heard, "start"), 1) << "the finger has taken it again";
  EXPECT_EQ(ends(), 0);
  EXPECT_NEAR(Card().x, 2, 0.1f) << "it arrives where the finger has left it";
  world.Run(0.2);
  EXPECT_EQ(ends(), 1);
  slip(700, 600);
  drag.ForceStopDragging();
  world.Run(0.5);
  EXPECT_EQ(ends(), 1);

  Send(Kind::TouchDown, {600, 250});
  Send(Kind::TouchMove, {700, 250});
  world.Run(0.2);
  Send(Kind::TouchUp, {700, 250});
  EXPECT_EQ(ends(), 1) << "a finger at rest lets go";

  Send(Kind::TouchDown, {700, 250});
  for (float x = 705; x <= 775; x += 5) Send(Kind::TouchMove, {x, 250});
  Send(Kind::TouchUp, {775, 250});
  EXPECT_EQ(ends(), 0) << "one that moves by 3 cm a second may have slipped off";
}

TEST_F(ZMDragTest, ATapMaySlide) {
  ZMDrag& drag = MakeCard(R"("slipTime": 0.4)");
  for (const auto& [way, seconds, isTap] :
       {std::tuple{60.f, 0.1, true}, {60.f, 0.1, true}, {60.f, 0.6, false}, {30.f, 0.6, true}, {80.f, 0.1, false}}) {
    SCOPED_TRACE(testing::Message() << way << " pixels in " << seconds << " s");
    Send(Kind::TouchDown, kMiddle);
    world.Run(seconds);
    Send(Kind::TouchMove, kMiddle + glm::vec2(way, 0));
    Send(Kind::TouchUp, kMiddle + glm::vec2(way, 0));
    EXPECT_EQ(drag.WasOnlyTapped(), isTap);
    EXPECT_EQ(std::ranges::count(Take(), "end"), isTap) << "a tap ends at once, and a drag may have slipped off";
    world.Run(1);
    Take();
    Find("Card").transform.SetPosition({});
  }
}

TEST_F(ZMDragTest, ADragOutlivesItsBody) {
  LogLines log;
  MakeCard(R"("dragModeType": "MovePhysics")", R"("Body2D": {})");
  Send(Kind::TouchDown, kMiddle);
  world.Run(0.1);
  The<engine::Body2D>("Card").Destroy();
  Send(Kind::TouchMove, {700, 250});
  Take();
  Send(Kind::TouchUp, {700, 250});
  world.Run(0.1);
  EXPECT_THAT(Take(), testing::Contains("end"));
  EXPECT_THAT(log.Take(), IsEmpty());
}

TEST_F(ZMDragTest, AFrameNeverGoesTooFar) {
  MakeCard(R"("moveSpeed": 100)");
  Send(Kind::TouchDown, kMiddle);
  Send(Kind::TouchMove, {700, 250});
  EXPECT_NEAR(Card().x, 2, 0.0001f);
  engine::Time::SetScale(0);
  Send(Kind::TouchMove, {300, 250});
  EXPECT_NEAR(Card().x, 2, 0.0001f);
}

TEST_F(ZMDragTest, ThePointThatFollowsTheFinger) {
  for (const auto& [settings, expected] :
       {std::pair(R"("keepInitialTouchScreenOffset": true)", 1.7f),
        std::pair(R"("customPivot": { "enabled": true, "pivot": [0, 0.5, 0] })", 1.5f)}) {
    MakeCard(settings);
    Find("Card").transform.SetAngles({0, 0, -90});
    Send(Kind::TouchDown, kMiddle + glm::vec2(30, 0));
    Send(Kind::TouchMove, {700, 250});
    world.Run(2);
    EXPECT_NEAR(Card().x, expected, 0.001f) << settings;
    Send(Kind::TouchUp, {700, 250});
    top->DestroyNow();
  }
}

TEST_F(ZMDragTest, ATiltedCardIsStraightenedAndNotMirrored) {
  MakeCard(R"("alignWithSurfaceNormals": true)");
  Find("Card").transform.SetAngles({0, 0, 30});
  Send(Kind::TouchDown, kMiddle);
  world.Run(2);
  EXPECT_NEAR(Find("Card").transform.Right().x, 1, 0.001f);
}

TEST_F(ZMDragTest, ADragStartsOnceTheFingerHasGoneFarEnough) {
  MakeCard(R"("startDistanceThreshold": 0.5)");
  Send(Kind::TouchDown, kMiddle);
  Send(Kind::TouchMove, kMiddle + glm::vec2(30, 0));
  Send(Kind::TouchMove, kMiddle + glm::vec2(10, 0));
  EXPECT_THAT(Take(), IsEmpty());
  Send(Kind::TouchMove, kMiddle + glm::vec2(11, 0));
  EXPECT_THAT(Take(), ElementsAre("start"));
  Send(Kind::TouchUp, kMiddle);
  Take();
  Send(Kind::TouchDown, kMiddle);
  Send(Kind::TouchMove, kMiddle + glm::vec2(40, 0));
  Send(Kind::TouchUp, kMiddle);
  EXPECT_THAT(Take(), IsEmpty()) << "each touch counts from the beginning";
}

TEST_F(ZMDragTest, OwnersStartAndStopIt) {
  ZMDrag2D& drag = MakeCard(R"("autoStartStop": false)");
  LogLines log;
  Send(Kind::TouchDown, kMiddle);
  Send(Kind::TouchMove, {700, 250});
  drag.StopDragging();
  EXPECT_THAT(log.Take(), ElementsAre("error: This object is not being dragged."));
  drag.StartDragging();
  drag.StartDragging();
  EXPECT_THAT(log.Take(), ElementsAre("error: You are already dragging this object."));
  Send(Kind::TouchUp, {700, 250});
  EXPECT_EQ(drag.State(), ZMDrag::DragState::Dragging);
  drag.StopDragging();
  EXPECT_THAT(Take(), ElementsAre("start", "end"));

  drag.settings.autoStartStop = true;
  Send(Kind::TouchDown, kMiddle);
  drag.ForceStopDragging();
  drag.ForceStopDragging();
  Send(Kind::TouchMove, {700, 250});
  EXPECT_THAT(Take(), ElementsAre("start", "end"));
}

TEST_F(ZMDragTest, CollidersAreAnAreaToo) {
  ZMDrag2D& drag = MakeCard();
  drag.dragAreaController.dragOnPlane = false;
  engine::SceneObject& mat = engine::SceneObject::Make("Mat");
  mat.transform.SetPosition({0, 0, 1});
  mat.Add<engine::BoxCollider>().size = {3, 3};
  drag.dragAreaController.AddDragCollider(mat.Need<engine::BoxCollider>());
  Send(Kind::TouchDown, kMiddle);
  Send(Kind::TouchMove, {600, 250});
  world.Run(2);
  EXPECT_NEAR(Card().x, 1, 0.001f);
  Send(Kind::TouchMove, {800, 250});
  world.Run(2);
  EXPECT_NEAR(Card().x, 1, 0.001f) << "beside the mat it stays where it was";
}

TEST_F(ZMDragTest, ABodyFloatsWhileItIsDraggedAndIsThrown) {
  MakeCard(R"("dragModeType": "MovePhysics", "maxReleaseSpeed": 3, "moveSpeed": 0.5)", R"("Body2D": { "damping": 0 })");
  auto& body = The<engine::Body2D>("Card");
  body.gravityScale = 0.5f;
  Find("Card").transform.SetPosition({0, 0, 0});
  body.velocity = {0, 0};
  Send(Kind::TouchDown, kMiddle);
  world.Run(1, 0.02);
  EXPECT_NEAR(Card().y, 0, 0.01f);
  Take();
  Send(Kind::TouchMove, {900, 250});
  EXPECT_THAT(Take(), ElementsAre("dragging")) << "once in each fixed step";
  world.Run(0.06, 0.02);
  EXPECT_GT(body.velocity.x, 10);
  body.angularVelocity = -100;
  Queue(Kind::TouchUp, {900, 250});
  world.Frame(0);
  EXPECT_NEAR(body.velocity.x, 3, 0.001f);
  EXPECT_EQ(body.angularVelocity, 0);
  EXPECT_EQ(body.gravityScale, 0.5f);
}

TEST_F(ZMDragTest, ADialTurnsWithTheFinger) {
  for (const char* mode : {"RotateTransform", "RotatePhysics"}) {
    MakeCard(fmt::format(R"("dragModeType": "{}", "rotationSpeed": 1)", mode), R"("Body2D": { "gravityScale": 0 })");
    Send(Kind::TouchDown, kMiddle + glm::vec2(40, 0));
    for (int i = 0; i <= 90; i += 5) {
      const float angle = glm::radians(static_cast<float>(i));
      Send(Kind::TouchMove, kMiddle + 200.f * glm::vec2(std::cos(angle), std::sin(angle)));
    }
    world.Run(8);
    EXPECT_NEAR(Find("Card").transform.Angles().z, 90, 1) << mode;
    EXPECT_EQ(Card(), glm::vec2(0));
    Send(Kind::TouchUp, kMiddle);
    top->DestroyNow();
  }
}

TEST_F(ZMDragTest, PhysicsNeedsABody) {
  LogLines log;
  EXPECT_EQ(MakeCard(R"("dragModeType": "RotatePhysics")").settings.dragModeType, ZMDragModeType::RotateTransform);
  top->DestroyNow();
  log.Take();
  ZMDrag2D& drag = MakeCard(R"("dragModeType": "Idle")");
  drag.SetMode(ZMDragModeType::MovePhysics);
  EXPECT_THAT(log.Take(),
              ElementsAre("error: To enable DragModePhysics, gameobject Card needs a rigidbody2D component"));
  Send(Kind::TouchDown, kMiddle);
  Send(Kind::TouchMove, {700, 250});
  Send(Kind::TouchUp, {700, 250});
  EXPECT_THAT(Take(), ElementsAre("start", "end"));
  EXPECT_EQ(Card(), glm::vec2(0));
}

}  // namespace
}  // namespace Inkleaf
