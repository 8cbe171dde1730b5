#pragma once

#include "engine/native/NativeStandIn.h"

namespace Inkleaf {

/// "com.zumoko.nativemedia.MediaPicker": simulates the photo library and the camera on a desktop. A sheet lists the
/// newest files of the user's picture folder, and the camera takes the application's window. Both return a file's path,
/// or an empty text.
struct NativeMediaPicker : engine::NativeStandIn {
  NativeMediaPicker();
  void PickPicture(engine::NativeAnswer answer);
  void TakePicture(int longestSide, engine::NativeAnswer answer);
};

}  // namespace Inkleaf
