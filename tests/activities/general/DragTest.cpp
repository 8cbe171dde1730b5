#include "activities/general/FingerTest.h"
#include "activities/general/attach/AttachGame.h"
#include "activities/general/attach/GeneralAttachActivity.h"
#include "activities/general/hover/HoverActivity.h"
#include "activities/general/rotate/GeneralRotateActivity.h"
#include "engine/fields/RegisterClass.h"
#include "engine/stage/Picture.h"

#include <cmath>

namespace ZM::LK::Lesson {
namespace {

using namespace AttachGameNS;
using engine::Bind;
using engine::Callback;
using engine::SceneObject;

using DragTest = FingerTest;

// The attach activity.

/// A box for two of three balls, which takes two seconds to answer, and a bowl that nothing fills.
constexpr std::string_view kBox = R"({
  "GeneralAttachActivity": { "areas": ["Box", "Bowl"], "jamItems": ["Stone"], "doReward": false, "rewardJudgeType": "GeneralAttach" },
  "children": [
    { "name": "Box", "position": [-4, 2], "BoxCollider": { "size": [3, 3] },
      "LessonAttachArea2": { "allowedItems": ["A", "B"], "maxItemCount": 2, "finishListeners": "Slow" },
      "children": [ { "name": "Slow", "DelayBehaviour": 2 }, { "name": "AttachPoint", "scale": 0.5 } ] },
    { "name": "Bowl", "position": [4, 2], "BoxCollider": { "size": [3, 3] }, "LessonAttachArea": {} },
    { "use": "parts/DragThing", "name": "A", "position": [-4, -3], "scale": 0.8 },
    { "use": "parts/DragThing", "name": "B", "position": [0, -3] },
    { "use": "parts/DragThing", "name": "Stone", "position": [4, -3] } ] })";

TEST_F(DragTest, AThingThatComesWhileItsAreaStillAnswersEndsTheExerciseAndWhatIsHeldGoesHome) {
  auto& activity = Begun<GeneralAttachActivity>(kBox);
  SceneObject &a = Named(activity.Object(), "A"), &stone = Named(activity.Object(), "Stone");
  Drag(a, {-4, 1});
  Drag(Named(activity.Object(), "B"), {-4, 1});
  Press(At(stone));
  Move({4, 2});
  EXPECT_TRUE(activity.IsPractising());
  world.Run(2);
  EXPECT_FALSE(activity.IsPractising());
  EXPECT_EQ(a.Parent()->Name(), "AttachPoint");
  EXPECT_NEAR(a.transform.WorldScale().x, 0.5, 1e-4);
  EXPECT_NEAR(At(stone).y, -3, 1e-4);
  EXPECT_EQ(activity.GetStarNum(), 3);  // the stone over the bowl was no mistake
}

/// The game of docs/authoring/dragging.md.
class TrainActivity : public GeneralAttachActivity {
 public:
  bool Belongs(const LessonDragItem& item, const LessonAttachArea& area) const override {
    return area.ContainItem(item) && itemsToAttach.front() == &item;
  }
};
ENGINE_DESCRIBE(TrainActivity, (GeneralAttachActivity), ())

TEST_F(DragTest, ARuleOfItsOwnJudgesTheDrops) {
  engine::RegisterClasses<TrainActivity>();
  auto& train = Begun<TrainActivity>(R"({
    "TrainActivity": { "areas": ["Wagon"], "doReward": false, "rewardJudgeType": "GeneralAttach", "countsMistakes": true }, "children": [
      { "name": "Wagon", "BoxCollider": { "size": [3, 3] }, "LessonAttachArea": { "allowedItems": ["A", "B"], "maxItemCount": 2 } },
      { "use": "parts/DragThing", "name": "A", "position": [-4, -3] }, { "use": "parts/DragThing", "name": "B", "position": [4, -3] } ] })");
  for (const char* name : {"B", "A", "B"}) {
    EXPECT_TRUE(train.IsPractising());
    Drag(Named(train.Object(), name), {0, 0});
    world.Run(1);
  }
  EXPECT_FALSE(train.IsPractising());
  EXPECT_EQ(train.GetStarNum(), 2);
}

TEST_F(DragTest, AHeldThingIsRingedOnlyOverAPlaceWithRoomAndIsItselfAgainWhenLetGo) {
  auto& activity = Begun<GeneralAttachActivity>(kBox);
  SceneObject& stone = Named(activity.Object(), "Stone");
  const auto lightAt = [&](glm::vec2 place) {
    Move(place);
    world.Run(0.5);
    return Named(stone, "Light").Need<engine::Picture>().tint.a;
  };
  const auto& group = stone.Need<engine::SortingGroup>();
  Press(At(stone));
  EXPECT_GT(lightAt({4, 2}), 0.9);
  EXPECT_LT(lightAt({0, 2}), 0.1);
  activity.areas[1]->maxItemCount = 0;
  EXPECT_LT(lightAt({4, 2}), 0.1);
  Move({0, 0}, 0.1);
  EXPECT_GT(std::abs(stone.transform.LocalAngles().z), 1);
  Lift();
  world.Run(0.1);
  EXPECT_TRUE(group.lifted) << "on its way home";
  world.Run(1);
  EXPECT_FALSE(group.lifted);
  EXPECT_NEAR(stone.transform.LocalAngles().z, 0, 1e-3);
  EXPECT_FALSE(stone.Find("Icon/Carried"));
}

TEST_F(DragTest, AWrongThingThatWaitsForTheBinsLastBiteGoesHomeUntasted) {
  auto& activity = Begun<GeneralAttachActivity>(R"({
    "TrashAttachActivity": { "areas": ["Bin"], "jamItems": ["Fish"], "puffJamItem": false, "doReward": false }, "children": [
      { "name": "Bin", "BoxCollider": { "size": [3, 3] }, "TrashAttachArea": { "allowedItems": ["Can"] },
        "children": [ { "name": "CorrectListener", "DelayBehaviour": 2 }, { "name": "WrongBeginListener", "DelayBehaviour": 9 } ] },
      { "use": "parts/DragThing", "name": "Can", "position": [-4, -3] }, { "use": "parts/DragThing", "name": "Fish", "position": [4, -3] } ] })");
  SceneObject& fish = Named(activity.Object(), "Fish");
  Drag(Named(activity.Object(), "Can"), {0, 0});
  Drag(fish, {0, 0});
  world.Run(3);
  EXPECT_FALSE(activity.IsPractising());
  EXPECT_NEAR(At(fish).x, 4, 1e-4);
}

TEST_F(DragTest, TheEndWaitsForAnEarlierThingThatStillAnswers) {
  auto& activity = Begun<GeneralAttachActivity>(R"({
    "GeneralAttachActivity": { "areas": ["Box"], "doReward": false }, "children": [
      { "name": "Box", "BoxCollider": { "size": [3, 3] }, "LessonAttachArea": { "allowedItems": ["A", "B"], "maxItemCount": 2 } },
      { "use": "parts/DragThing", "name": "A", "position": [-4, -3], "children": [ { "name": "OnCorrectBehaviour", "DelayBehaviour": 3 } ] },
      { "use": "parts/DragThing", "name": "B", "position": [4, -3] } ] })");
  Drag(Named(activity.Object(), "A"), {0, 0});
  Drag(Named(activity.Object(), "B"), {0, 0});
  world.Run(2);
  EXPECT_TRUE(activity.IsPractising());
  world.Run(1);
  EXPECT_FALSE(activity.IsPractising());
}

TEST_F(DragTest, AnAreaIsWrongUntilItGetsTheRightThing) {
  auto& activity = Begun<GeneralAttachActivity>(kBox);
  SceneObject &a = Named(activity.Object(), "A"), &stone = Named(activity.Object(), "Stone");
  Drag(stone, {-4, 2});
  EXPECT_EQ(activity.GetStarNum(), 2);
  Drag(a, {4, 2});
  EXPECT_EQ(activity.GetStarNum(), 1);
  world.Run(0.7);
  EXPECT_LT(At(stone).y, -9);
  EXPECT_NEAR(At(a).x, -4, 1e-4);
  EXPECT_NEAR(a.transform.LocalScale().x, 0.8, 0.02);  // its own size, and breathing again
  Drag(a, {-4, 2});
  EXPECT_EQ(activity.GetStarNum(), 2);
}

TEST_F(DragTest, WhatIsWantedHopsWhileNothingIsHeld) {
  auto& activity = Begun<GeneralAttachActivity>(kBox);
  SceneObject &a = Named(activity.Object(), "A"), &stone = Named(activity.Object(), "Stone");
  const auto hopsWithin = [this](const SceneObject& thing, double seconds) {
    bool hopped = false;
    for (double time = 0; time < seconds; time += 0.05) world.Run(0.05), hopped |= At(thing).y > -2.8f;
    return hopped;
  };
  EXPECT_TRUE(hopsWithin(a, 1.6));
  EXPECT_FALSE(hopsWithin(stone, 6));
  Press(At(stone));
  EXPECT_FALSE(hopsWithin(a, 6));
  Lift();
  EXPECT_TRUE(hopsWithin(a, 1.6));
}

TEST_F(DragTest, ItCanFinishByItself) {
  auto& activity = Begun<GeneralAttachActivity>(kBox);
  activity.AutoFinish();
  EXPECT_THAT(Told(2), testing::StartsWith("finished"));
  EXPECT_EQ(Named(activity.Object(), "AttachPoint").Children().size(), 2u);
}

TEST_F(DragTest, OneWithNothingToDragDoesNotKeepTheChild) {
  Begun<GeneralAttachActivity>(R"({ "GeneralAttachActivity": { "doReward": false } })");
  EXPECT_THAT(log.Take(), testing::Contains(testing::HasSubstr("has no area that takes anything")));
  EXPECT_THAT(Told(5), testing::HasSubstr("finished"));
}

// The game to embed.

class AttachGameTest : public DragTest {
 protected:
  AttachGameTest() {
    game = &Build(R"({ "AttachGame": { "areas": ["Red", "Blue"] }, "children": [
      { "name": "HintBehavior", "HintBehavior": {} },
      { "name": "Red", "position": [-1, 2], "BoxCollider": { "size": [4, 3] }, "AttachArea": { "attachKey": "红", "attachPoint": null } },
      { "name": "Blue", "position": [1, 2], "BoxCollider": { "size": [4, 3] }, "AttachArea": { "attachKey": "蓝", "maxItemCount": 9 },
        "children": [ { "name": "AttachPoint" } ] } ] })")
                .Need<AttachGame>();
    for (const char* keys : {"红", "蓝", "绿"}) {
      SceneObject& thing = engine::Resources::Load<engine::Template>("parts/Thing")->Make(&game->Object());
      thing.transform.SetPosition({3.f * static_cast<float>(game->allItems.size()) - 3, -3, 0});
      thing.Add<Inkleaf::DragItemViewHelper>();
      game->allItems.emplace_back(&thing.Add<AttachItem>())->attachKeys = keys;
    }
    red = game->allItems[0], blue = game->allItems[1], green = game->allItems[2];
    game->onGameEnd = Bind(this, [this] { told += "end "; });
  }
  void Start() {
    game->Init();
    game->Init();  // activities do, and the things must not count twice
    game->hintBehavior->StartHint(AttachGame::GetOrderHintItemList(game->allItems));
    game->StartGame();
  }
  /// Notes a word; where the game waits for it, it takes a second.
  AttachCallback::Action Says(std::string word) {
    return Bind(this, [this, word](AttachResult, AttachArea*, AttachItem&, Callback<> done) {
      told += word + " ";
      game->CallAfter(1, done);
    });
  }

  engine::Ref<AttachGame> game;
  engine::Ref<AttachItem> red, blue, green;
};

TEST_F(AttachGameTest, WhereAreasOverlapOneWithRoomWinsOrElseTheLast) {
  Start();
  const auto judged = [this](AttachItem& item) {
    item.GetTransform().SetPosition({0, 2, 0});
    AttachArea* area = nullptr;
    const AttachResult result = game->CheckAttachResult(item, area);
    return std::pair(result, area ? area->Object().Name() : "");
  };
  using Drop = std::pair<AttachResult, std::string>;
  EXPECT_EQ(judged(*red), Drop(AttachResult::Success, "Red"));
  EXPECT_EQ(judged(*blue), Drop(AttachResult::Success, "Blue"));
  game->areas[0]->currentAttachedItemCount = 1;
  EXPECT_EQ(judged(*red), Drop(AttachResult::Failed, "Blue"));
  std::swap(game->areas[0], game->areas[1]);
  EXPECT_EQ(judged(*red), Drop(AttachResult::Full, "Red"));
  game->areas[1]->Object().SetActive(false);
  EXPECT_EQ(judged(*red), Drop(AttachResult::Failed, "Blue"));
}

TEST_F(AttachGameTest, ATapIsNoDropEvenOverAnArea) {
  red->GetTransform().SetPosition({-2, 2, 0});
  Start();
  Drag(red->Object(), {-2, 2});
  world.Run(1);
  EXPECT_FALSE(game->areas[0]->IsFull());
  Drag(red->Object(), {-2, 1});
  world.Run(1);
  EXPECT_TRUE(game->areas[0]->IsFull());
}

TEST_F(AttachGameTest, CallbacksRunByTheirOrderAndTheEndWaitsForThem) {
  game->AddCallback(AttachResult::Success, Says("game"), true);
  game->areas[1]->attachCallbacks = {{.excuteOrder = -1, .actionCallback = Says("blue")},
                                     {.attachResult = AttachResult::DragStart, .actionCallback = Says("never")}};
  red->attachCallbacks = {{.excuteOrder = 1, .actionCallback = Says("red")}};
  Start();
  Drag(red->Object(), {-2, 2});
  EXPECT_EQ(Told(0.3), "red game ");
  Drag(blue->Object(), {2, 2});
  EXPECT_EQ(Told(0.5), "game ");
  Press(At(green->Object()));
  Move({2, 2}, 0.1);
  EXPECT_EQ(Told(2), "blue end ");  // though the blue area has room left
  EXPECT_EQ(game->wrongCount, 0);
  EXPECT_NEAR(At(green->Object()).y, -3, 1e-4);
  EXPECT_FALSE(green->Object().Need<engine::Collider>().IsEnabled());
}

TEST_F(AttachGameTest, AWrongThingComesHomeEvenIfAnotherIsTakenWhileItShakes) {
  game->AddCallback(AttachResult::Failed, Says("wrong"));
  Start();
  Drag(red->Object(), {2, 2});
  Drag(green->Object(), {2, 2});
  EXPECT_EQ(Told(1.5), "wrong wrong ");
  EXPECT_EQ(game->wrongCount, 2);
  EXPECT_EQ(game->GetScore(), 0.5);
  EXPECT_FALSE(green->Object().IsActive());
  EXPECT_FALSE(game->IsAnyAttachItemOnDrag());
  Drag(red->Object(), {-2, 2});
  EXPECT_TRUE(game->areas[0]->IsFull());
}

// Holding and turning.

TEST_F(DragTest, AnAreaFillsOnlyWhileItsThingIsHeldOverIt) {
  auto& activity = Begun<HoverActivity>(
      R"({ "HoverActivity": { "areas": ["One", "Two"], "hideItemAfterFinish": false }, "children": [
    { "name": "One", "BoxCollider": { "size": [3, 3] }, "HoverArea": { "allowedItems": "Can", "progressBehaviors": [[0.5, "Half"]] } },
    { "name": "Two", "BoxCollider": { "size": [3, 3] }, "HoverArea": { "allowedItems": "Can" } },
    { "name": "Half", "ActiveBehaviour": { "visuals": "Sign" } }, { "name": "Sign", "active": false },
    { "use": "parts/Thing", "name": "Can", "HoverItem": {} } ] })");
  const HoverArea &one = *activity.areas[0], &two = *activity.areas[1];
  Press({0, 0});
  Move({0, 0}, 0.8);
  Lift();
  world.Run(2);
  EXPECT_NEAR(one.percent, 0.4, 0.03);
  EXPECT_FALSE(Named(activity.Object(), "Sign").IsActive());
  Press({0, 0});
  Move({0, 0}, 1.6);
  EXPECT_TRUE(Named(activity.Object(), "Sign").IsActive());  // switched once
  EXPECT_NEAR(two.percent, 0.2, 0.05);
  EXPECT_EQ(Told(1.4), "");
  EXPECT_THAT(Told(0.4), testing::StartsWith("finished"));
}

TEST_F(DragTest, ADialKeepsToItsLimitsAndSpinsOn) {
  auto& activity = Begun<GeneralRotateActivity>(
      R"({ "GeneralRotateActivity": { "rotateObjects": ["Dial", "Decoy"], "onStartPractice": "Asks" }, "children": [
    { "name": "Asks", "DelayBehaviour": 2.2 }, { "name": "Opens", "DelayBehaviour": 1 },
    { "name": "Dial", "CircleCollider": 2, "ZMRaycastReceiver": {},
      "GeneralRotateObject": { "drag": { "rotateTransform": "Dial", "clockwiseDegree": 90, "moveFactor": 2 }, "finishTrigger": "Opens" } },
    { "name": "Decoy", "position": [5, 0], "CircleCollider": 2, "ZMRaycastReceiver": {}, "GeneralRotateObject": {
      "isCorrect": false, "anticlockwiseTriggerFinish": true,
      "drag": { "rotateTransform": "Decoy", "anticlockwiseDegree": 45 } } } ] })");
  const GeneralRotateObject &dial = *activity.rotateObjects[0], &decoy = *activity.rotateObjects[1];
  const auto circle = [this](float x, float step, int frames) {
    Press({x, 1});
    for (int i = 1; i <= frames; ++i) {
      const float angle = glm::radians(step * static_cast<float>(i));
      Move({x + std::sin(angle), std::cos(angle)}, 0);
      world.Step();
    }
    Lift();
  };
  EXPECT_FALSE(decoy.IsFinished());
  circle(0, -5, 10);
  Press({0, 0}), Lift();  // on the axle
  circle(5, -5, 20);
  EXPECT_EQ(Told(1), "");
  EXPECT_EQ(dial.CurrentDegree(), 0);
  EXPECT_TRUE(decoy.IsFinished());
  EXPECT_GE(decoy.CurrentDegree(), -45);

  circle(0, 4, 6);
  EXPECT_LT(dial.CurrentDegree(), 60);
  EXPECT_THAT(Told(2), testing::StartsWith("finished"));  // though the question was still being asked
  EXPECT_NEAR(dial.GetTransform().Angles().z, 270.5, 0.51);
}

}  // namespace
}  // namespace ZM::LK::Lesson
