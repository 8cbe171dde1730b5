#include "engine/run/BackKey.h"
#include "engine/scene/World.h"
#include "engine/window/WindowEvents.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

TEST(BackKeyTest, OnePressGoesToTheTopMostShownOwner) {
  World world;
  std::string heard;
  const auto show = [&](const char* name, BackLayer layer) -> SceneObject& {
    SceneObject& object = SceneObject::Make(name);
    object.Add<BackKey>([&](BackKey& key) {
      key.layer = layer;
      key.onPressed.Add(&object, [&heard, name] { heard += name; });
    });
    return object;
  };
  const auto press = [&] {
    for (const auto kind : {WindowEvent::Kind::KeyDown, WindowEvent::Kind::KeyUp}) {
      EXPECT_EQ(heard, "");  // it counts when the key is let go
      WindowEvents::Instance().Add({.kind = kind, .key = "Escape"});
      world.Frame(0.02);
    }
    return std::exchange(heard, {});
  };

  SceneObject& popup = show("popup", BackLayer::Popup);
  show("page", BackLayer::Page);
  SceneObject& second = show("second page", BackLayer::Page);
  EXPECT_EQ(press(), "popup");
  popup.SetActive(false);
  EXPECT_EQ(press(), "second page");
  second.Destroy();
  EXPECT_EQ(press(), "page");
  popup.SetActive(true);
  EXPECT_EQ(press(), "popup");
}

}  // namespace
