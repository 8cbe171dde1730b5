#pragma once

#include "engine/base/Event.h"
#include "engine/base/Ref.h"
#include "engine/fields/Describe.h"
#include "engine/native/NativeObject.h"
#include "engine/scene/Component.h"

#include <optional>
#include <string>

namespace Inkleaf {

/// Hears how a native class has fared, by the name of its object.
class ZMMyCenterUtils_GenericNativeCallbackHandler : public engine::Component {
 public:
  engine::Event<> OnSuccess, OnFailed;

  /// On an object of its own, which is kept for the run. No two have the same name.
  static ZMMyCenterUtils_GenericNativeCallbackHandler& Make();

  // They get a message that nobody needs.
  void HandleOnSuccess(const std::string&) { OnSuccess(); }
  void HandleOnFailed(const std::string&) { OnFailed(); }
};
ENGINE_DESCRIBE(ZMMyCenterUtils_GenericNativeCallbackHandler, (engine::Component), (HandleOnSuccess, HandleOnFailed))

/// A native class, the object that hears it, and the two methods that it calls there.
struct NativeHelperNames {
  const char* className;
  ZMMyCenterUtils_GenericNativeCallbackHandler& (*makeHandler)() = ZMMyCenterUtils_GenericNativeCallbackHandler::Make;
  const char *succeeded = "HandleOnSuccess", *failed = "HandleOnFailed";
};

/// A native class that does one thing at a time and tells whether it succeeded. Only Android has them.
class NativeHelper {
 public:
  explicit NativeHelper(const NativeHelperNames& names);
  ~NativeHelper();
  NativeHelper(const NativeHelper&) = delete;

  /// Null on other platforms.
  const engine::NativeObject* Object() const { return object ? &*object : nullptr; }
  ZMMyCenterUtils_GenericNativeCallbackHandler& Handler() const { return *handler; }

 private:
  std::optional<engine::NativeObject> object;
  engine::Ref<ZMMyCenterUtils_GenericNativeCallbackHandler> handler;
};

/// Copies a picture into the device's gallery, after asking for the permission where that is needed.
///
///     saver.OnSavedPhotoSucceed.Add(this, &Popup::OnSaved);
///     saver.TrySavePhoto(file);
class ZMMyCenterUtils_PhotoSaver : public engine::Owner {
 public:
  explicit ZMMyCenterUtils_PhotoSaver(const NativeHelperNames& names = {"com.zumoko.zmmycenter.utilities.photosaving."
                                                                        "ZMMyCenterUtils_PhotoSavingHelperAndroid"});

  engine::Event<> OnAuthorized, OnDenied;  // the answer, where it had to ask
  engine::Event<> OnSavedPhotoSucceed, OnSavedPhotoFailed;

  /// Does nothing while another one is under way.
  void TrySavePhoto(const std::string& path);

 private:
  void Save();
  void HandlePermission(const std::string& permissionType, bool authorized);
  void Finish(const engine::Event<>& outcome);

  NativeHelper helper;
  std::string photoPath;  // from the request to its end
};

/// Starts another application of the device.
class ZMMyCenterUtils_AppLauncher : public engine::Owner {
 public:
  ZMMyCenterUtils_AppLauncher();

  engine::Event<> OnLaunchAppSuccess, OnLaunchAppFailed;

  void LaunchApp(const std::string& appIdentifier);

 private:
  NativeHelper helper;
};

}  // namespace Inkleaf
