#include "account/family/ZMAccountManager.h"
#include "content/progress/LKProgressDataManager.h"
#include "engine/fields/RegisterClass.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "lesson/runner/activity/ActivityLoader.h"
#include "lesson/runner/activity/ActivityManager.h"
#include "lesson/runner/activity/UtilsHolderActivity.h"
#include "support/ShippedAssets.h"
#include "support/TestScenes.h"
#include "ui-services/popups/ZMLoadingPopup.h"

#include <gmock/gmock.h>

namespace ZM::LK::Core {
namespace {

using testing::ElementsAre;

struct ActivityTest : testing::Test {
  const ShippedAssets assets;

  ActivityManager& Prepare(const std::string& children) {
    auto& manager = engine::Template::Parse(R"({"ActivityManager": {}, "children": [)" + children + "]}", "Lesson")
                        ->Make()
                        .Need<ActivityManager>();
    manager.FindActivities();
    manager.InitializeActivities();
    for (const auto& activity : manager.ActivityList) {
      activity->OnActivityStart = Tell(activity->Object().Name());
    }
    return manager;
  }
  engine::Callback<> Tell(const std::string& what) {
    return Bind(&listener, [this, what] { heard.push_back(what); });
  }

  engine::World world;
  engine::Owner listener;
  std::vector<std::string> heard;
};

TEST_F(ActivityTest, ActivitiesRunDepthFirstAndEachOnce) {
  const TestScenes assets({});
  assets.AddAsset("templates/Guest.json", R"({"name": "Guest", "position": [3, 3], "TriggerActivity": 1})");
  ActivityManager& manager = Prepare(R"(
    {"name": "Parent", "TriggerActivity": 1, "children": [{"name": "Child", "active": false, "TriggerActivity": 1}]},
    {"name": "Nested", "ActivityManager": {}, "children": [{"TriggerActivity": 1}]},
    {"ActivityLoader": {"holder": {"activityTemplate": "Guest"}}}, {"ActivityLoader": {}},
    {"name": "Chain", "DelayBehaviour": 2, "TriggerBehaviorActivity": {"Trigger": "Chain"}})");
  EXPECT_EQ(manager.Object().Find("Nested")->Need<ActivityManager>().ActivityList.size(), 1u);
  EXPECT_EQ(manager.ActivityList.at(2)->GetTransform().LocalPosition(), glm::vec3(0));

  manager.BeginActivity(Tell("finished"));
  world.Run(1.5);
  manager.ActivityList[0]->DoFinish();
  EXPECT_THAT(heard, ElementsAre("Parent", "Child"));
  EXPECT_TRUE(!manager.ActivityList[0]->CanInteract() && manager.ActivityList[1]->CanInteract());
  world.Run(4);
  manager.ActivityList.back()->DoFinish();
  EXPECT_THAT(heard, ElementsAre("Parent", "Child", "Guest", "Chain", "finished"));
  EXPECT_FALSE(Base::Utilities::ZMLoadingPopup::IsShowing());
}

struct Stager : UtilsHolderActivity {
  int initialized = 0;
  void Initialize() override { ++initialized; }
  void DoStart() override { utilsHolder ? DoFinish() : throw std::runtime_error("no stage"); }
};
ENGINE_DESCRIBE(Stager, (UtilsHolderActivity), ())

TEST_F(ActivityTest, ARunWithinARunIsPreparedWithIt) {
  engine::RegisterClasses<Stager>();
  ActivityManager& manager = Prepare(R"(
    {"name": "Outer", "ActivityManagerBehaviour": {"activityManager": "Nested"}, "TriggerBehaviorActivity": {"Trigger": "Outer"}},
    {"name": "Nested", "ActivityManager": {}, "children": [{"name": "Inner", "Stager": {}}]}, {"name": "Holder", "LessonUtilsHolder": {}})");
  Stager& inner = manager.Object().NeedBelow<Stager>();
  EXPECT_EQ(inner.initialized, 1);
  manager.SetUtils(manager.Object().GetBelow<LessonUtilsHolder>());
  inner.OnActivityStart = Tell("Inner");
  manager.BeginActivity(Tell("finished"));
  world.Run(2);
  EXPECT_THAT(heard, testing::UnorderedElementsAre("Inner", "Outer", "finished"));
}

TEST_F(ActivityTest, OneThatThrowsAtItsStartIsPassedOver) {
  ActivityManager& manager = Prepare(R"(
    {"name": "Broken", "TriggerActivity": {"OnStartCallbackList": [null]}}, {"name": "Next", "TriggerActivity": 1})");
  manager.BeginActivity(Tell("finished"));
  world.Run(2);
  EXPECT_THAT(heard, ElementsAre("Next", "finished"));
}

TEST_F(ActivityTest, GivingUpFailedUploadsCancelsOrElseFinishes) {
  Account::ZMAccountManager::Instance().LogIn({.id = "lin"}, "token");  // no backend is known
  ActivityManager& manager = Prepare("");
  for (const engine::Callback<>& canceled : {Tell("canceled"), engine::Callback<>()}) {
    ::LK::Core::LKProgressDataManager::UploadCourseExerciseData({.exerciseId = "L03W00C1T01E00"});
    manager.BeginActivity(Tell("finished"), canceled);
    world.Run(1);
    for (engine::Button* button : world.FindAll<engine::Button>()) {
      if (button->Object().Name() == "LeftButton") button->onClick();
    }
    world.Run(1);
  }
  EXPECT_THAT(heard, ElementsAre("canceled", "finished"));
}

}  // namespace
}  // namespace ZM::LK::Core
