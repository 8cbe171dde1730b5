#pragma once

#include "engine/animation/Animator.h"
#include "engine/scene/Component.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// Shown instead of a day's tasks until they are downloaded: a download button, and the progress.
class DLCDownloadPageVisual : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> downloadButton, downloadingObj;
  engine::Ref<engine::Image> downloadingMask;
  engine::Ref<engine::Text> downloadingText;
  engine::Ref<engine::SceneObject> taskItemsArea;
  engine::Ref<engine::Animator> fennoHolder;

  void Show();
  void Hide();
  void DisplayDownloadRequest(engine::Callback<bool> userResponseCallback);
  void OnDownloadButtonPressed();
  /// Whether later downloads start without the button.
  void ConfirmRequests(bool on) { isConfirmed = on; }
  /// A hidden page stays hidden: the next day is downloaded behind the tasks of this one.
  void DisplayDownloadProgress(engine::Callback<> onMovedToBackground);
  void UpdateDownloadProgress(float progress);
  /// The download goes on without the page.
  void MoveToBackground() { onMoveToBackground(); }
  void DisplayErrorMessage(engine::Callback<> closedCallback);

 private:
  void Play(const char* clip);

  std::vector<engine::Callback<bool>> requests;  // waiting for the button
  engine::Callback<> onMoveToBackground;
  bool isConfirmed = false;
  float currentProgress = 0;
  std::string_view playing;
};
ENGINE_DESCRIBE(DLCDownloadPageVisual, (engine::Component),
                (downloadButton, downloadingObj, downloadingMask, downloadingText, taskItemsArea, fennoHolder,
                 OnDownloadButtonPressed))

}  // namespace Inkleaf
