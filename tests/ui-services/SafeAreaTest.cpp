#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "support/LogLines.h"
#include "ui-services/screen/ZMSafeAreaScaler.h"

#include <gmock/gmock.h>

namespace ZM::Base {
namespace {

using engine::SceneObject;

/// How much of the canvas's width is left for it.
float Share(const engine::Rectangle& panel, SceneObject& page) {
  return panel.Size().x / engine::Rectangle::Of(page).Size().x;
}

TEST(SafeArea, PanelsKeepClearOfNotches) {
  engine::World world;
  engine::Screen::Set({1000, 500}, 0, {{100, 0}, {900, 500}});
  SceneObject& page = SceneObject::Make("Page");
  page.Add<engine::Canvas>();
  auto& panel = SceneObject::Make("Panel", &page).Add<engine::Rectangle>([](auto& made) { made.size = {0, 0}; });
  const auto fitted = [&](auto& scaler) { scaler.panelList = {&panel}; };
  page.Add<ZMSafeAreaScaler>(fitted).EnableSafeAreaForAndroid();
  world.Frame(0.02);
  EXPECT_NEAR(Share(panel, page), 0.8f, 1e-3);

  // The one before it is told the area, and takes it when the page's size changes.
  LogLines log;
  auto& old = page.Add<ZMSetCanvasBoundsIPhoneX>(fitted);
  EXPECT_THAT(log.Take(), testing::ElementsAre(testing::HasSubstr("ZMSafeAreaScaler")));
  old.safeArea = {{0, 0}, {500, 500}};
  old.OnRectChanged();
  world.Frame(0.02);
  EXPECT_NEAR(Share(panel, page), 0.5f, 1e-3);
}

}  // namespace
}  // namespace ZM::Base
