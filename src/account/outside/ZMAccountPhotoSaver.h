#pragma once

#include "engine/scene/World.h"
#include "ui-services/native/ZMMyCenterUtils.h"

namespace ZM::Account {

/// Gets the results of the account's native class, which calls these methods by name.
class ZMAccountPhotoSavingHelperCallbackHandler : public Inkleaf::ZMMyCenterUtils_GenericNativeCallbackHandler {
 public:
  static ZMMyCenterUtils_GenericNativeCallbackHandler& Make() {
    return engine::World::Get().Persistent<ZMAccountPhotoSavingHelperCallbackHandler>(
        "ZMAccountPhotoSavingHelperCallbackHandler");
  }
  void OnSucceedSavePhoto(const std::string&) { OnSuccess(); }
  void OnFailedSavePhoto(const std::string&) { OnFailed(); }
};
ENGINE_DESCRIBE(ZMAccountPhotoSavingHelperCallbackHandler, (Inkleaf::ZMMyCenterUtils_GenericNativeCallbackHandler),
                (OnSucceedSavePhoto, OnFailedSavePhoto))

/// Saves the codes that parents scan in another application. The account's module has a native class of its own for it.
class ZMAccountPhotoSaver : public Inkleaf::ZMMyCenterUtils_PhotoSaver {
 public:
  static constexpr const char* kNativeClass =
      "com.zumoko.zmaccount.utilities.photosaving.ZMAccountPhotoSavingHelperAndroid";

  ZMAccountPhotoSaver()
      : ZMMyCenterUtils_PhotoSaver({kNativeClass, ZMAccountPhotoSavingHelperCallbackHandler::Make, "OnSucceedSavePhoto",
                                    "OnFailedSavePhoto"}) {}
  static ZMAccountPhotoSaver& Instance() { return engine::World::Get().Part<ZMAccountPhotoSaver>(); }
};

}  // namespace ZM::Account
