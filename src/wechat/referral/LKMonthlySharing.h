#pragma once

#include "engine/base/Callback.h"
#include "ui-services/screen/ZMBaseOrientationController.h"
#include "ui-services/webview/ZMBaseWebView.h"

#include <cstdint>
#include <string>
#include <vector>

namespace Inkleaf {

/// Opens the page on which a family shares a picture each month. The page requests a picture, which the parent selects
/// or takes with the camera.
class LKMonthlySharing : public engine::Owner {
 public:
  void OpenWebPage();

  using Bytes = std::vector<std::uint8_t>;
  /// Scales a larger picture down to this length of its longer side, and returns it as PNG. Returns a smaller file
  /// unchanged. Throws if it can't be read.
  static Bytes ResizeTexture(Bytes file, int maxSize = kMaxSize);
  /// Reads a picture file on another thread. Calls back with the script that passes it to the page, or with an empty
  /// text if it can't be read.
  static void Prepare(const std::string& path, engine::Callback<const std::string&> onPrepared);

 private:
  static constexpr int kMaxSize = 1024;

  void HandleMessage(const std::string& rawMessage, const std::string& messagePath,
                     const ZM::Base::WebView::MessageArguments&);
  void HandleOrigin(int index);
  void TryOpenPhotoLibrary();
  void TryOpenCamera();
  void OnMediaSelected(const std::string& path);
  /// Runs the action when the permission is granted.
  void HandlePermissionCheck(const char* permission, void (LKMonthlySharing::*action)());
  void StopAskingForPermission();

  std::string monthlySharingUrl;  // set when the page is opened for the first time
  ZM::Base::ScreenOrientation cachedOrientation{};
  int askingPage = -1;  // the id of the web view that has requested a picture, or -1
};

}  // namespace Inkleaf
