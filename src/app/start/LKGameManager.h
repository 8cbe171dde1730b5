#pragma once

#include "app/start/FrameworkHandler.h"
#include "app/start/LKUpdaterController.h"
#include "engine/base/Ref.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

namespace Inkleaf {

class LKHotUpdateController;
class LKNavigationController;

/// Starts the application's own work once the framework is ready: loads the catalogue behind the loading screen and
/// opens the first page. It exists until the application ends, and handles the back key if no popup or overlay does.
class LKGameManager : public engine::Component {
 public:
  engine::Ref<LKNavigationController> navigationController;
  engine::Ref<engine::SceneObject> removeBlueLightMask;

  engine::Event<> OnRecivedAllData;  // raised when the first page is shown

  /// Returns a null reference before the main scene is loaded.
  static engine::Ref<LKGameManager> Instance();
  bool IsInitialized() const { return isInitialized; }

  void OnBackKey();
  void TryUpdateCourseLocation();

  void OnCreated() override;
  void OnPause(bool paused) override;
  void OnFocus(bool focused) override;

 private:
  void ListenToAccount();
  void ZMFrameworkOnFrameworkReady();
  engine::Routine PreLoadContent();
  engine::Routine LoadCatalogue();
  engine::Routine PrepareTaskIcons();
  void OnDoorOpened();
  void InitMainView();

  FrameworkHandler frameworkHandler;
  LKUpdaterController updaterController;
  engine::Ref<LKHotUpdateController> hotUpdateController;
  bool isInitialized = false;
  bool isWebViewOn = false;
};
ENGINE_DESCRIBE(LKGameManager, (engine::Component), (navigationController, removeBlueLightMask, OnBackKey))

}  // namespace Inkleaf
