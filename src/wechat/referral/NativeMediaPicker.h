#pragma once

#include "engine/native/NativeStandIn.h"

namespace Inkleaf {

/// "com.zumoko.nativemedia.MediaPicker": on a desktop a sheet lists the newest pictures of the person's folder, and the
/// camera sees the application's window. Both answer with a file, or with nothing.
struct NativeMediaPicker : engine::NativeStandIn {
  NativeMediaPicker();
  void PickPicture(engine::NativeAnswer answer);
  void TakePicture(int longestSide, engine::NativeAnswer answer);
};

}  // namespace Inkleaf
