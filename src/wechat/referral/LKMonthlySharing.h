#pragma once

#include "engine/base/Callback.h"
#include "ui-services/screen/ZMBaseOrientationController.h"
#include "ui-services/webview/ZMBaseWebView.h"

#include <cstdint>
#include <string>
#include <vector>

namespace Inkleaf {

/// The page on which a family shares a picture each month. It asks for one, which a parent picks or takes.
class LKMonthlySharing : public engine::Owner {
 public:
  void OpenWebPage();

  using Bytes = std::vector<std::uint8_t>;
  /// A larger picture becomes a PNG whose longer side is so many pixels; a smaller one stays the file that it is.
  /// Throws where it can't be read.
  static Bytes ResizeTexture(Bytes file, int maxSize = kMaxSize);
  /// Reads a picture file on another thread. What comes back is the script that hands it to the page; empty where it
  /// can't be read.
  static void Prepare(const std::string& path, engine::Callback<const std::string&> onPrepared);

 private:
  static constexpr int kMaxSize = 1024;

  void HandleMessage(const std::string& rawMessage, const std::string& messagePath,
                     const ZM::Base::WebView::MessageArguments&);
  void HandleOrigin(int index);
  void TryOpenPhotoLibrary();
  void TryOpenCamera();
  void OnMediaSelected(const std::string& path);
  /// Runs the action once the device allows it.
  void HandlePermissionCheck(const char* permission, void (LKMonthlySharing::*action)());
  void StopAskingForPermission();

  std::string monthlySharingUrl;  // from the first time on
  ZM::Base::ScreenOrientation cachedOrientation{};
  int askingPage = -1;  // the web view that wants a picture
};

}  // namespace Inkleaf
