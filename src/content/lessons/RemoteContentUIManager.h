#pragma once

#include "content/remote/ZMRemoteContentUIGeneric.h"

namespace Inkleaf {

/// Shows downloads on the start screen or on the download page of the tasks. If neither exists, the generic panels show
/// them.
class RemoteContentUIManager : public ZM::Common::RemoteContent::IZMRemoteContentUI {
 public:
  void DisplayDownloadRequest(float sizeInMb, engine::Callback<bool> userResponseCallback) override;
  void DisplayDownloadProgress(engine::Callback<> onMovedToBackground) override;
  bool ShowsDownloads() const override { return static_cast<bool>(showProgress); }
  void UpdateDownloadProgress(float progress) override;
  void OnDownloadSucceeded() override;
  /// Shows nothing: the pages have popups of their own.
  void DisplayErrorMessage(const std::string& error, engine::Callback<> closedCallback) override;
  void DisplayGenericLoading() override;
  void Hide() override { generic.Hide(); }
  void Dispose() override { generic.Dispose(); }

 private:
  void Count(bool success) const;

  ZM::Common::RemoteContent::ZMRemoteContentUIGeneric generic;
  engine::Callback<float> showProgress;  // of the page that shows the most recent download
  int wholeMegabytes = 0;
  double downloadStartTime = -1;
};
ENGINE_DESCRIBE(RemoteContentUIManager, (ZM::Common::RemoteContent::IZMRemoteContentUI), ())

}  // namespace Inkleaf
