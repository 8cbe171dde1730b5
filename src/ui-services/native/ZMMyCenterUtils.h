#pragma once

#include "engine/base/Event.h"
#include "engine/base/Ref.h"
#include "engine/fields/Describe.h"
#include "engine/native/NativeObject.h"
#include "engine/scene/Component.h"

#include <optional>
#include <string>

namespace Inkleaf {

/// Receives the result of a native class, which finds this component by the name of its object.
class ZMMyCenterUtils_GenericNativeCallbackHandler : public engine::Component {
 public:
  engine::Event<> OnSuccess, OnFailed;

  /// Creates a separate object with a unique name, which is kept across scene loads.
  static ZMMyCenterUtils_GenericNativeCallbackHandler& Make();

  // The native class passes a message, which isn't used.
  void HandleOnSuccess(const std::string&) { OnSuccess(); }
  void HandleOnFailed(const std::string&) { OnFailed(); }
};
ENGINE_DESCRIBE(ZMMyCenterUtils_GenericNativeCallbackHandler, (engine::Component), (HandleOnSuccess, HandleOnFailed))

/// The name of a native class, the object that receives its results, and the names of the two methods that it calls.
struct NativeHelperNames {
  const char* className;
  ZMMyCenterUtils_GenericNativeCallbackHandler& (*makeHandler)() = ZMMyCenterUtils_GenericNativeCallbackHandler::Make;
  const char *succeeded = "HandleOnSuccess", *failed = "HandleOnFailed";
};

/// Calls a native class that does one thing at a time and reports whether it has succeeded. These classes only exist on
/// Android.
class NativeHelper {
 public:
  explicit NativeHelper(const NativeHelperNames& names);
  ~NativeHelper();
  NativeHelper(const NativeHelper&) = delete;

  /// Returns null on other platforms.
  const engine::NativeObject* Object() const { return object ? &*object : nullptr; }
  ZMMyCenterUtils_GenericNativeCallbackHandler& Handler() const { return *handler; }

 private:
  std::optional<engine::NativeObject> object;
  engine::Ref<ZMMyCenterUtils_GenericNativeCallbackHandler> handler;
};

/// Copies a picture into the device's gallery. Requests the permission if necessary.
///
///     saver.OnSavedPhotoSucceed.Add(this, &Popup::OnSaved);
///     saver.TrySavePhoto(file);
class ZMMyCenterUtils_PhotoSaver : public engine::Owner {
 public:
  explicit ZMMyCenterUtils_PhotoSaver(const NativeHelperNames& names = {"com.zumoko.zmmycenter.utilities.photosaving."
                                                                        "ZMMyCenterUtils_PhotoSavingHelperAndroid"});

  engine::Event<> OnAuthorized, OnDenied;  // raised only if the permission had to be requested
  engine::Event<> OnSavedPhotoSucceed, OnSavedPhotoFailed;

  /// Does nothing while another picture is being saved.
  void TrySavePhoto(const std::string& path);

 private:
  void Save();
  void HandlePermission(const std::string& permissionType, bool authorized);
  void Finish(const engine::Event<>& outcome);

  NativeHelper helper;
  std::string photoPath;  // set while a picture is being saved
};

/// Starts another application on the device.
class ZMMyCenterUtils_AppLauncher : public engine::Owner {
 public:
  ZMMyCenterUtils_AppLauncher();

  engine::Event<> OnLaunchAppSuccess, OnLaunchAppFailed;

  void LaunchApp(const std::string& appIdentifier);

 private:
  NativeHelper helper;
};

}  // namespace Inkleaf
