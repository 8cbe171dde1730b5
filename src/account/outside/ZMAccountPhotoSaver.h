#pragma once

#include "engine/scene/World.h"
#include "ui-services/native/ZMMyCenterUtils.h"

namespace ZM::Account {

/// Saves the codes that parents scan in another application. The account's module has a native class of its own for it.
class ZMAccountPhotoSaver : public Inkleaf::ZMMyCenterUtils_PhotoSaver {
 public:
  static constexpr const char* kNativeClass =
      "com.zumoko.zmaccount.utilities.photosaving.ZMAccountPhotoSavingHelperAndroid";

  ZMAccountPhotoSaver() : ZMMyCenterUtils_PhotoSaver(kNativeClass) {}
  static ZMAccountPhotoSaver& Instance() { return engine::World::Get().Part<ZMAccountPhotoSaver>(); }
};

}  // namespace ZM::Account
