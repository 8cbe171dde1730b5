#pragma once

#include "app/navigation/LKNavigationUIMenuButton.h"
#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

namespace Inkleaf {

/// The graphics of a main page: the root of the template "MainPageViews/" + its class name.
class LKMainPageView : public engine::Component {
 public:
  virtual void Initialize() {}
  virtual void Open() {}
  virtual void Close() {}

  void TurnOnView() {
    Object().SetActive(true);
    Open();
  }
  void TurnOffView() {
    Object().SetActive(false);
    Close();
  }
};
ENGINE_DESCRIBE(LKMainPageView, (engine::Component), ())

/// A view whose page can have a button in the navigation menu.
class LKNavigableMainPageView : public LKMainPageView {
 public:
  LKNavigationUIMenuButtonConfig NavigationUIMenuButtonConfig;
};
ENGINE_DESCRIBE(LKNavigableMainPageView, (LKMainPageView), (NavigationUIMenuButtonConfig))

}  // namespace Inkleaf
