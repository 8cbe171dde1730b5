#pragma once

#include "engine/native/NativeStandIn.h"

namespace Inkleaf {

/// "com.zumoko.base.nativesharing.ZMBaseNativeSharingAndroid": a desktop has no share sheet, so the shared content is
/// copied to the clipboard, and a notification says so.
class NativeSharing : public engine::NativeStandIn {
 public:
  NativeSharing();

  /// The object that gets the result.
  void Initialize(const std::string& answerObject, const std::string& onComplete, const std::string& onFailed);
  void Share(const std::string& text);
  std::string ShareFiles(const std::vector<std::string>& paths);

 private:
  std::string object, complete, failed;
};

}  // namespace Inkleaf
