#pragma once

#include "content/settings/LKGlobalHelper.h"
#include "engine/animation/Animator.h"
#include "engine/scene/Time.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// The loading screen of the start: it shows what is being downloaded, and opens like a door onto the first page.
class LKHotUpdateController : public engine::Component, public IHotUpdateScreen {
 public:
  engine::Ref<engine::SceneObject> view;
  engine::Ref<engine::Animator> openDoorDirector;  // needs the state "DoorOpen"
  engine::Ref<engine::Slider> progress;
  engine::Ref<engine::SceneObject> progressBarEndPart;  // shown at 100 %
  engine::Ref<engine::Text> progressText, downloadText;
  std::vector<engine::Ref<engine::SceneObject>> hideObjects;  // hidden when the door opens
  float refreshCooldownTime = 0.5f;

  /// Registers this as the screen that shows downloads.
  void Initialize();
  /// Accepts the download without asking the user, and stores its size.
  void DisplayDownloadRequest(float sizeInMb, engine::Callback<bool> callback) override;
  /// The speed and the remaining time are calculated from this moment.
  void OnDownloadStart() { startTime = engine::Time::Now(); }
  bool NeedtoDownload() const { return sizeInMb > 0; }
  void ShowProgress(float percent, bool ignoreRefreshRate) override;
  void FadeOut(engine::Callback<> onFinish);

 private:
  std::string DownloadText(float percent) const;
  engine::Routine OpenDoor(engine::Callback<> onFinish);

  float sizeInMb = 0;
  double startTime = 0;
  std::optional<double> lastRefreshTime;
};
ENGINE_DESCRIBE(LKHotUpdateController, (engine::Component),
                (view, openDoorDirector, progress, progressBarEndPart, progressText, downloadText, hideObjects,
                 refreshCooldownTime))

}  // namespace Inkleaf
