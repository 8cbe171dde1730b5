#pragma once

#include "engine/base/Callback.h"
#include "engine/fields/Describe.h"

#include <string>

namespace ZM::Common::RemoteContent {

/// The user interface of downloads. The first registered class that derives from it is used.
class IZMRemoteContentUI : public engine::Owner {
 public:
  /// Calls back once: true to download.
  virtual void DisplayDownloadRequest(float sizeInMb, engine::Callback<bool> userResponseCallback) = 0;
  virtual void DisplayDownloadProgress(engine::Callback<> onMovedToBackground) = 0;
  /// False once the page that showed the running downloads is gone.
  virtual bool ShowsDownloads() const { return true; }
  /// From 0 to 1; in the background too.
  virtual void UpdateDownloadProgress(float progress) = 0;
  /// Everything was downloaded and verified.
  virtual void OnDownloadSucceeded() {}
  virtual void DisplayErrorMessage(const std::string& error, engine::Callback<> closedCallback) = 0;
  virtual void DisplayGenericLoading() = 0;
  virtual void Hide() = 0;
  /// Closes everything that it shows. It is used again afterwards.
  virtual void Dispose() = 0;
};
ENGINE_DESCRIBE(IZMRemoteContentUI, (engine::Owner), ())

}  // namespace ZM::Common::RemoteContent
