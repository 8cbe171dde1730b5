#pragma once

#include "app/navigation/LKMainPageView.h"
#include "engine/base/Ref.h"
#include "ui-services/screen/ZMBaseOrientationController.h"

#include <string>
#include <vector>

namespace Inkleaf {

/// The logic of a main page. It is set up once, and then started and stopped repeatedly.
class LKMainPageController : public engine::Owner {
 public:
  /// Class names of the buttons that the navigation menu shows on this page.
  std::vector<std::string> NavigationMenuStandaloneButtonsTypes;

  /// The name of its view's class.
  virtual std::string MainPageViewType() const = 0;
  virtual ZM::Base::ScreenOrientation OrientationType() const { return ZM::Base::ScreenOrientation::LandscapeLeft; }
  virtual int FrameRate() const { return 30; }
  virtual bool CanShowCondition() const { return true; }
  /// Whether the previous page keeps running underneath.
  virtual bool CoversPreviousPage() const { return false; }

  void Initialize(LKMainPageView& view);
  bool IsInitialized() const { return static_cast<bool>(mainPageView); }
  LKMainPageView& MainPageView() const { return *mainPageView; }
  void Start();
  void Stop();

 protected:
  virtual void Setup() {}
  virtual void HandleOnStart() {}  // may follow without a HandleOnStop, when a page that covered it is closed
  virtual void HandleOnStop() {}

 private:
  engine::Ref<LKMainPageView> mainPageView;
};

}  // namespace Inkleaf
