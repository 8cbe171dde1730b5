/*
 * Saves pictures and starts applications through Java helper classes that answer later.
 * NativeHelper creates the Java object together with a handler object, whose name the Java side
 * gets for its answers. The photo saver and the launcher turn the handler's events into their own.
 * A save goes from TrySavePhoto, through the permission if it is missing, to Save, and ends in
 * Finish, which makes the saver free again.
 */
#include "ui-services/native/ZMMyCenterUtils.h"

#include "common/log/ZMLogger.h"
#include "engine/run/Application.h"
#include "engine/run/WallClock.h"
#include "engine/scene/World.h"
#include "ui-services/permissions/ZMPermissionHandler.h"

#include <fmt/chrono.h>

namespace Inkleaf {

using Handler = ZMMyCenterUtils_GenericNativeCallbackHandler;
using engine::World;

namespace {

constexpr auto kTag = "ZMMyCenterUtils_PhotoSaver";
const ZMPermissionData kGallery{ZMPermissionType::AndroidWriteExternalStorage};

// Counts the handlers made in this world, so that each gets its own name: the first ends in "_1",
// the second in "_2".
struct Made {
  int handlers = 0;
};

}  // namespace

Handler& Handler::Make() {
  engine::SceneObject& object = engine::SceneObject::Make(
      fmt::format("ZMMyCenterUtils_GenericNativeCallbackHandler_{}", ++World::Get().Part<Made>().handlers));
  World::Get().scenes.Keep(object);
  return object.Add<Handler>();
}

NativeHelper::NativeHelper(const NativeHelperNames& names) {
  // Elsewhere both members stay empty. Object then returns null, and callers must check it before
  // they use Handler.
  if (engine::Application::Platform() != engine::RunPlatform::Android) return;
  handler = &names.makeHandler();
  object = engine::NativeObject::New(names.className);
  object->Call("Initialize", handler->Object().Name(), names.succeeded, names.failed);
}

NativeHelper::~NativeHelper() {
  // The handler's object is kept across scene loads, so it must be destroyed here. This is skipped
  // when the world no longer runs.
  if (handler && World::IsRunning()) handler->Object().Destroy();
}

ZMMyCenterUtils_PhotoSaver::ZMMyCenterUtils_PhotoSaver(const NativeHelperNames& names) : helper(names) {
  if (!helper.Object()) return;
  helper.Handler().OnSuccess.Add(this, [this] { Finish(OnSavedPhotoSucceed); });
  helper.Handler().OnFailed.Add(this, [this] { Finish(OnSavedPhotoFailed); });
}

void ZMMyCenterUtils_PhotoSaver::TrySavePhoto(const std::string& path) {
  // A path in photoPath means that a save is in progress. A call during that time, or with an
  // empty path, raises no event at all.
  if (!photoPath.empty() || path.empty()) return;
  photoPath = path;
  ZMPermissionHandler* permissions = ZMPermissionHandler::Instance();
  if (!helper.Object() || !permissions) {
    ZMLogger::Log(kTag, "Photo saving is not supported on current platform.");
    // This event is raised before TrySavePhoto returns, so listeners must be added before the
    // call.
    return Finish(OnSavedPhotoFailed);
  }
  if (permissions->HasPermission(kGallery)) return Save();
  if (!permissions->CanRequestPermission(kGallery)) {
    ZMLogger::Log(kTag, "Can NOT request permission: " + kGallery.permissionType);
    // Takes the same way as a refusal by the user, so OnDenied is raised although nothing was
    // requested.
    return HandlePermission(kGallery.permissionType, false);
  }
  // HandlePermission removes these listeners after the first answer, because others may request the same permission
  // later.
  permissions->OnPermissionRequestAuthorized.Add(this,
                                                 [this](const std::string& type) { HandlePermission(type, true); });
  permissions->OnPermissionRequestDenied.Add(this, [this](const std::string& type) { HandlePermission(type, false); });
  permissions->RequestPermission(ZMPermissionRequestData(kGallery.permissionType));
}

void ZMMyCenterUtils_PhotoSaver::HandlePermission(const std::string& permissionType, bool authorized) {
  // The answer may belong to another request, such as one for the camera. The listeners then stay
  // and wait for the right type.
  if (permissionType != kGallery.permissionType) return;
  if (ZMPermissionHandler* permissions = ZMPermissionHandler::Instance()) {
    permissions->OnPermissionRequestAuthorized.RemoveAllOf(this);
    permissions->OnPermissionRequestDenied.RemoveAllOf(this);
  }
  ZMLogger::Log(kTag, authorized ? "Authorized Save Photo Permission" : "Denied Save Photo Permission");
  if (!authorized) return Finish(OnDenied);
  OnAuthorized();
  Save();
}

void ZMMyCenterUtils_PhotoSaver::Save() {
  const std::time_t now = engine::WallClock::Moment::clock::to_time_t(engine::WallClock::Now());
  // The name is the local time: 5 March 2024, 14:07:09 gives "20240305140709.png".
  helper.Object()->Call("SaveImage", photoPath, fmt::format("{:%Y%m%d%H%M%S}.png", fmt::localtime(now)));
}

void ZMMyCenterUtils_PhotoSaver::Finish(const engine::Event<>& outcome) {
  // Cleared before the event, so that a listener can start the next save at once.
  photoPath.clear();
  outcome();
}

ZMMyCenterUtils_AppLauncher::ZMMyCenterUtils_AppLauncher()
    : helper({"com.zumoko.zmmycenter.utilities.applauncher.ZMMyCenterUtils_AppLauncherHelperAndroid"}) {
  if (!helper.Object()) return;
  helper.Handler().OnSuccess.Add(this, [this] { OnLaunchAppSuccess(); });
  helper.Handler().OnFailed.Add(this, [this] { OnLaunchAppFailed(); });
}

void ZMMyCenterUtils_AppLauncher::LaunchApp(const std::string& appIdentifier) {
  if (helper.Object()) {
    helper.Object()->Call("LaunchApp", appIdentifier);
    ZMLogger::Log("ZMMyCenterUtils_AppLauncherHelperAndroid", "Launching App: " + appIdentifier);
  } else if (engine::Application::Platform() == engine::RunPlatform::Editor) {
    // The editor reports success without starting anything. Other platforms without a helper raise
    // no event.
    OnLaunchAppSuccess();
  }
}

}  // namespace Inkleaf
