/*
 * Declares an implementation of the remote content interface that forwards to a visualizer
 * component. The component is made on first display, so constructing this class puts nothing on
 * the screen.
 */
#pragma once

#include "content/remote/IZMRemoteContentUI.h"
#include "engine/base/Ref.h"

namespace ZM::Common::RemoteContent {

class ZMRemoteContentUIGenericVisualizer;

/// Shows downloads on the generic panels, which it makes when they are needed.
class ZMRemoteContentUIGeneric : public IZMRemoteContentUI {
 public:
  void DisplayDownloadRequest(float sizeInMb, engine::Callback<bool> userResponseCallback) override;
  void DisplayDownloadProgress(engine::Callback<> onMovedToBackground) override;
  void UpdateDownloadProgress(float progress) override;
  void DisplayErrorMessage(const std::string& error, engine::Callback<> closedCallback) override;
  void DisplayGenericLoading() override;
  void Hide() override;
  void Dispose() override;

 private:
  ZMRemoteContentUIGenericVisualizer& GetVisualizer();

  // Null until the first display and again after Dispose.
  engine::Ref<ZMRemoteContentUIGenericVisualizer> visualizer;
};

}  // namespace ZM::Common::RemoteContent
