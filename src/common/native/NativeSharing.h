#pragma once

#include "engine/native/NativeStandIn.h"

namespace Inkleaf {

/// "com.zumoko.base.nativesharing.ZMBaseNativeSharingAndroid": a desktop has no share sheet, so what is
/// shared goes to the clipboard, and a note says so.
class NativeSharing : public engine::NativeStandIn {
 public:
  NativeSharing();

  /// Who hears how it went.
  void Initialize(const std::string& answerObject, const std::string& onComplete, const std::string& onFailed);
  void Share(const std::string& text);
  std::string ShareFiles(const std::vector<std::string>& paths);

 private:
  std::string object, complete, failed;
};

}  // namespace Inkleaf
