#include "engine/run/Screen.h"
#include "engine/stage/Picture.h"
#include "engine/window/WindowEvents.h"
#include "input/IZMRaycastReceiverSortingProxy.h"
#include "lesson/behaviours/WalkBehaviour.h"
#include "lesson/props/sorting/ZSortingManager.h"
#include "lesson/stage/StageTest.h"
#include "lesson/stage/camera/CameraController2D.h"

namespace ZM::LK::Core {
namespace {

using engine::SceneObject;

struct SceneToolsTest : StageTest {
  void Begin(SceneObject& step) {
    step.Need<FinishListener>().StartInteract(engine::Bind(this, [done = Note("done")](FinishListener&) { done(); }));
  }
};

TEST_F(SceneToolsTest, CustomActionsRunTogetherAndTheLastOneFinishes) {
  SceneObject& step = Build(R"({ "CustomBehavior": { "ActionList": [
      ["Poof", "Egg", "Hide"], ["ScaleXY", "Chick", "1.2, 0.3"], ["RotateZAxisAdd", "Chick", "-90 5"],
      ["ChangeAlpha", "Chick", "0.5"], ["SetSorting", "Chick", "7.9"], ["MoveTo", "Egg"], ["PlayZumoAnimation", null, "Wave 0.2 Left"],
      { "ActionType": "RefAction", "RefAction": "Waits" },
      { "ActionType": 7, "Target": "Chick", "Target2": "Nest", "Delay": 1 } ] },
    "children": [ { "name": "Egg" }, { "name": "Nest", "position": [3, 1] }, { "name": "Waits", "DelayBehaviour": { "delay": 1.2 } },
      { "name": "Chick", "Picture": "garden/fish", "SortingGroup": {} } ] })");
  SceneObject& chick = *step.Find("Chick");
  Begin(step);
  EXPECT_FALSE(step.Find("Egg")->IsActive());
  EXPECT_TRUE(stage->zumoHolder->Animal()->IsPlaying("Wave"));
  EXPECT_EQ(Told(0.9), "");
  EXPECT_EQ(At(chick), glm::vec3(0));
  EXPECT_EQ(Told(4.5), "done 1.5 ");
  EXPECT_EQ(At(chick), glm::vec3(3, 1, 0));
  EXPECT_EQ(chick.transform.LocalScale(), glm::vec3(1.2f, 1.2f, 1));
  EXPECT_NEAR(chick.transform.Angles().z, 270, 0.1);
  EXPECT_EQ(chick.Need<engine::Picture>().tint.a, 0.5f);
  EXPECT_EQ(chick.Need<engine::SortingGroup>().order, 7);

  // Neither a target that goes midway nor a hidden step leaves the chain waiting.
  Begin(step);
  step.SetActive(false);
  world.Run(1.1);
  chick.Destroy();
  EXPECT_EQ(Told(1), "done 1.2 ");
}

TEST_F(SceneToolsTest, ACharacterFacesWhereItWalks) {
  for (const char* who : {"Zumoko", "Fenno"}) {
    SceneObject& walk = Build(fmt::format(
        R"({{ "WalkBehaviour": {{ "controlledTransform": "Walker", "targetPosition": "Goal", "setOrientationWhenEnd": true }},
      "children": [ {{ "name": "Goal", "position": [5, 0], "scale": [-1, 1] }},
        {{ "name": "Walker", "position": [3, 0], "children": [ {{ "LessonAnimalHolder": "{}" }} ] }} ] }})",
        who));
    auto& walker = walk.NeedBelow<LessonAnimalHolder>();
    walker.LoadAnimal();
    walker.Turn(false);
    Begin(walk);
    world.Run(0.1);
    EXPECT_TRUE(walker.IsFacingRight());
    EXPECT_TRUE(walker.Animal()->IsPlaying("ToWalk"));
    EXPECT_EQ(Told(1), "done 1.0 ");
    EXPECT_FALSE(walker.IsFacingRight());
    EXPECT_EQ(walk.Find("Walker")->transform.LocalScale().x, 1);
    EXPECT_TRUE(walker.Animal()->IsPlaying("StopWalk"));
  }
}

TEST_F(SceneToolsTest, AWheelRunsOutWithItsCabinsUpright) {
  SceneObject& wheel = Build(R"({ "name": "Wheel", "children": [ { "name": "Cabin", "position": [1, 0] } ],
    "FerrisWheelBehaviour": { "speed": 30, "acceleration": 10, "rotateCenter": "Wheel", "transformsDontRotate": ["Cabin"] } })");
  world.Run(1, 0.005);
  Begin(wheel);
  EXPECT_EQ(Told(5), "done 0.0 ");
  EXPECT_NEAR(wheel.transform.Angles().z, 30 + 45, 0.5);
  EXPECT_NEAR(wheel.Find("Cabin")->transform.Up().y, 1, 1e-4);
}

TEST_F(SceneToolsTest, ABlendLastsAsLongAsItsCurve) {
  Begin(Build(R"({ "ChangeBackgroundLerpBehaviour": { "curve": [[0, 0], [1, 1]] } })"));
  EXPECT_EQ(Told(2), "done 1.0 ");
}

TEST_F(SceneToolsTest, WhatStandsHigherLiesFurtherBack) {
  SceneObject& scene = Build(R"({ "ZSortingManager": { "nearSortingGroup": "NearPoint", "farSortingGroup": "FarPoint",
      "dynamicSortingList": ["Hen"], "dynamicSortingGroupList": ["Hen"], "dynamicScaleList": ["Hen"] },
    "children": [ { "name": "NearPoint", "SortingGroup": 10 }, { "name": "FarPoint", "position": [0, 2, 4], "scale": 0.5, "SortingGroup": 0 },
      { "name": "Hen", "SortingGroup": 0, "SortingGroupSortingHelper": "Hen" } ] })");
  SceneObject& hen = *scene.Find("Hen");
  for (const auto& [y, z, order, scale] :
       {std::tuple{0.f, 0.f, 10, 1.f}, {1.1f, 2.2f, 4, 0.725f}, {9.f, 4.f, 0, 0.5f}}) {
    hen.transform.SetPosition({1, y, 0});
    world.Step();
    EXPECT_NEAR(At(hen).z, z, 1e-5);
    EXPECT_EQ(hen.Need<Inkleaf::IZMRaycastReceiverSortingProxy>().GetOrderInLayer(), order);
    EXPECT_NEAR(hen.transform.LocalScale().x, scale, 1e-5);
  }
  auto& manager = scene.Need<ZSortingManager>();
  manager.AddToDynamicSorting(&hen);
  EXPECT_EQ(manager.dynamicSortingList.size(), 1u);

  SceneObject& pieces = Build(R"({ "MeshRenderSortingHelper": { "maxDegree": 8, "configs": ["A", "B"] }, "children": [
    { "name": "A", "Picture": "garden/fish", "MeshRenderSortingConfig": { "offset": 1 } },
    { "name": "B", "position": [0, 0, 2], "Picture": "garden/fish", "MeshRenderSortingConfig": { "AlwaysUpdate": true } } ] })");
  pieces.Find("B")->transform.SetPosition({0, 0, 1.5});
  world.Step();
  EXPECT_EQ(pieces.Find("A")->Need<engine::Picture>().order, -3);
  EXPECT_EQ(pieces.Find("B")->Need<engine::Picture>().order, 2);
}

TEST_F(SceneToolsTest, AnAreaHoldsTheViewAndItsFocusRunsAhead) {
  const auto& area = Build(R"({ "BoxArea2D": {} })").Need<BoxArea2D>();
  EXPECT_EQ(area.GetClampPosition({9, -9}, {16, 9}), glm::vec2(2, -5.5));
  EXPECT_EQ(area.GetClampPosition({9, 1}, {30, 9}), glm::vec2(0, 1));
  for (const auto& [x, focus] : {std::pair{0, 0}, {2, 2}, {3, 4}, {5, 8}, {8, 8}, {-3, -4}})
    EXPECT_NEAR(area.GetClampPosition2({x, 0}, {10, 5}, 0.3f).x, focus, 1e-5) << x;
}

TEST_F(SceneToolsTest, APulledCameraGlidesOnAndWhatItRestsOnWobbles) {
  stage->mainCamera->SetEnabled(false);
  engine::Screen::Set({1000, 500});
  SceneObject& scene = Build(R"({ "name": "MoveArea", "BoxArea2D": { "width": 40 }, "CameraFocusManager": {},
    "CameraController2D": { "cameraSettings": { "MoveType": "AlongAxis", "MoveArea": "MoveArea" } },
    "children": [ { "name": "Eye", "Camera": { "size": 2.5, "main": true } }, { "name": "Hen", "position": [19, 0], "CameraFocusTarget": {} } ] })");
  const SceneObject &eye = *scene.Find("Eye"), &hen = *scene.Find("Hen");
  world.Step();
  using Kind = engine::WindowEvent::Kind;
  const auto send = [this](Kind kind, glm::vec2 at) {
    engine::WindowEvents::Instance().Add({.kind = kind, .position = at});
    world.Step();
  };
  send(Kind::TouchDown, {500, 200});
  for (float step = 1; step <= 5; ++step) send(Kind::TouchMove, {500 - 30 * step, 200 + 5 * step});
  EXPECT_NEAR(At(eye).x, 1.5, 1e-4);
  send(Kind::TouchUp, {350, 225});
  world.Run(1);
  EXPECT_NEAR(At(eye).x, 4.2, 0.4);
  EXPECT_EQ(At(eye).y, 0);

  auto& controller = scene.Need<CameraController2D>();
  controller.MoveTo({99, 0}, false);
  for (int frame = 0; frame < 200 && controller.State() != CameraState::Draggable; ++frame) world.Step();
  EXPECT_NEAR(At(eye).x, 15, 1e-4);
  EXPECT_EQ(controller.State(), CameraState::Draggable);
  EXPECT_EQ(hen.transform.LocalScale().y, 1);
  world.Run(1.6);
  EXPECT_NE(hen.transform.LocalScale().y, 1);
  world.Run(2);
  EXPECT_NEAR(hen.transform.LocalScale().y, 1, 1e-5);

  controller.ToggleEnable(false);
  EXPECT_FALSE(controller.SetState(CameraState::Draggable, false));
}

}  // namespace
}  // namespace ZM::LK::Core
