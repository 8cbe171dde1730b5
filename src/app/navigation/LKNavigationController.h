#pragma once

#include "app/navigation/LKMainPageOverlay.h"
#include "app/navigation/LKNavigationFlowManager.h"
#include "engine/assets/Template.h"
#include "engine/base/TypeName.h"
#include "engine/routine/Task.h"

namespace Inkleaf {

/// Shows one main page or, instead of it, one overlay.
///
///     LKNavigationController::Instance()->OpenOverlay<TasksMainPageOverlay>();
class LKNavigationController : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> mainPageCamera;  // disabled while an overlay is open
  engine::Ref<engine::SceneObject> mainPageViewsParent, mainPageViewsOverlayParent;

  bool hasShowedLoginPage = false;

  /// Returns a null reference before Initialize; dereferencing that throws.
  static engine::Ref<LKNavigationController> Instance();

  /// Creates all pages and shows the first one.
  void Initialize(std::unique_ptr<LKNavigationConfig> config);
  bool IsInitialized() const { return pages.Config() != nullptr; }
  const LKNavigationConfig& Config() const { return *pages.Config(); }

  /// An open overlay is closed together with its page.
  void ChangeMainPage(LKMainPageController& target) { pages.MoveToMainPageController(&target); }
  /// With toLoginPage, a family that isn't signed in is asked to sign in, and the page doesn't change.
  template <class T>
  void ChangeMainPage(bool toLoginPage = false) {
    if (!toLoginPage || !SendToLoginPage()) pages.MoveToMainPageController<T>();
  }
  void ChangeToPreviousMainPage() { pages.MoveToPreviousMainPageController(); }
  LKMainPageController* CurrentMainPageController() const { return pages.Current(); }
  bool IsOnStartPage() const { return IsInitialized() && pages.Current() == &StartPage(); }

  /// An overlay of another class is closed first; one of the same class stays open.
  template <class T>
  void OpenOverlay() {
    OpenOverlay(std::string(engine::ShortName(engine::TypeName<T>())));
  }
  void OpenOverlay(const std::string& overlayType);
  /// Loads templates in the background and keeps them until a main page is shown again, so that no frame is blocked.
  void ReadAhead(std::vector<std::string> templates);
  void CloseCurrentOverlay();
  bool HasLoadedOverlay() const { return static_cast<bool>(currentOverlay); }
  LKMainPageOverlay* CurrentOverlay() const { return currentOverlay.Get(); }

  void OpenAccountModule(const std::string& moduleName);

 private:
  LKMainPageController& StartPage() const { return *pages.Config()->MainPageControllers.at(0); }
  void CreateMainPageViews();
  bool SendToLoginPage();
  void OnUserLogOut();
  /// Activates the main pages again and closes the overlay.
  void ShowPages();
  void UnloadOverlay();

  LKNavigationFlowManager pages;
  engine::Task<std::vector<engine::Asset<engine::Template>>> ahead;
  engine::Ref<LKMainPageOverlay> currentOverlay;
  std::string currentOverlayType;  // empty as soon as it starts to close
};
ENGINE_DESCRIBE(LKNavigationController, (engine::Component),
                (mainPageCamera, mainPageViewsParent, mainPageViewsOverlayParent, CloseCurrentOverlay))

}  // namespace Inkleaf
