#include "activities/general/attach/ExchangeDragItemBehaviour.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

namespace ZM::LK::Lesson {
namespace {

using engine::SceneObject;

TEST(SlotTest, WhatLiesInASlotMakesRoom) {
  engine::World world;
  struct Activity : engine::Component, HearsItemDrags {
    std::string heard;
    void HandleItemDragEvent(LessonDragItem& item, bool started) override {
      heard += item.Object().Name() + (started ? "+" : "-");
    }
  };
  auto& activity = SceneObject::Make("activity").Add<Activity>();
  SceneObject& from = SceneObject::Make("from", &activity.Object());
  SceneObject& slot = SceneObject::Make("slot", &activity.Object());
  from.transform.SetPosition({4, 0, 0});
  auto& lying = SceneObject::Make("pear", &slot).Add<LessonDragItem>();
  auto& dropped = SceneObject::Make("apple", &slot).Add<ExchangeDragItemBehaviour>();
  dropped.orgPos = &from;
  dropped.StartInteract({});
  EXPECT_EQ(activity.heard, "");
  world.Run(0.5);
  EXPECT_EQ(activity.heard, "pear-");
  EXPECT_EQ(lying.Object().Parent(), &from);
  EXPECT_EQ(lying.orgPos.Get(), &from);
  EXPECT_NEAR(lying.GetTransform().Position().x, 4, 1e-4);
}

}  // namespace
}  // namespace ZM::LK::Lesson
