#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Text.h"

namespace ZM::Common::RemoteContent {

/// Four panels: the question before a download, its progress, an error, and a short wait.
class ZMRemoteContentUIGenericVisualizer : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> requestUI, progressUI, errorUI, genericLoadingUI;
  engine::Ref<engine::Text> requestText, progressTitleText, progressText, errorText, genericLoadingText;
  engine::Ref<engine::SceneObject> progressBar;
  engine::Ref<engine::Text> acceptLabel, declineLabel, toBackgroundLabel, closeLabel;

  void DisplayDownloadRequest(float sizeInMb, engine::Callback<bool> userResponse);
  void DisplayDownloadProgress(engine::Callback<> userCancel);
  void UpdateDownloadProgress(float progress);
  void DisplayErrorMessage(engine::Callback<> closed);
  void DisplayGenericLoading();
  void Hide();

  // The buttons.
  void Accept() { Respond(true); }
  void Cancel() { Respond(false); }
  /// Closes only the panel; the download continues.
  void CancelDownload();
  void CloseErrorMessage() { closedErrorCallback(); }

 private:
  void Respond(bool accepted);
  engine::Routine AnimateDots();

  std::vector<engine::Callback<bool>> requests;  // all of them get the same answer
  engine::Callback<> cancelDownloadCallback, closedErrorCallback;
  engine::RoutineHandle dots;
};
ENGINE_DESCRIBE(ZMRemoteContentUIGenericVisualizer, (engine::Component),
                (requestUI, progressUI, errorUI, genericLoadingUI, requestText, progressTitleText, progressText,
                 errorText, genericLoadingText, progressBar, acceptLabel, declineLabel, toBackgroundLabel, closeLabel,
                 Accept, Cancel, CancelDownload, CloseErrorMessage))

}  // namespace ZM::Common::RemoteContent
