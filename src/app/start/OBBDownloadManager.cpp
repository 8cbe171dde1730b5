#include "app/start/OBBDownloadManager.h"

#include "app/start/ZMAndroidNativePopUp.h"
#include "common/log/ZMLogger.h"
#include "common/tasks/WaitForCallback.h"
#include "engine/fields/Enum.h"
#include "engine/native/NativeObject.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "ui-services/permissions/IZMPermissionHelper.h"

#include <algorithm>

namespace Inkleaf {
namespace {

using engine::Routine;

void Log(std::string_view message) { ZM::ZMLogger::Log("OBB", message); }

engine::NativeObject Store() { return engine::NativeObject::Class("com.zumoko.expansionfile.ExpansionFileDownloader"); }

}  // namespace

void GoogleOBBHandler::Initialize(const std::string& publicKey, const std::string& packageName,
                                  int bundleVersionNumber) {
  Log("GoogleOBBHandler is initialized");
  Store().Call("initialize", publicKey, packageName, bundleVersionNumber);
  Start(Run());
}

Routine GoogleOBBHandler::Run() {
  co_await AllowStorage();
  Log("External storage is allowed. Proceeding with download");
  while (Store().Call<std::string>("getMainOBBPath").empty()) {
    hasReturned = false;
    Store().Call("fetchOBB");
    co_await ComeBack();
  }
  Log("DispatchComplete is called");
  if (!OnDownloadComplete.HasHandlers()) Log("OnDownloadComplete is came out as NULL");
  OnDownloadComplete();
}

Routine GoogleOBBHandler::ComeBack() {
  co_await engine::Until([this] { return hasReturned; });
}

Routine GoogleOBBHandler::AllowStorage() {
  const auto permissions = IZMPermissionHelper::Make();
  const ZMPermissionData storage{ZMPermissionType::AndroidWriteExternalStorage};
  if (!permissions->HasPermission(storage)) Log("External storage access is not allowed OBB Download will NOT happen.");
  const auto say = [](const char* what) { return [what](const std::string& permission) { Log(what + permission); }; };
  permissions->OnAuthorized.Add(this, say("Permission is granted for "));
  permissions->OnDenied.Add(this, say("Permission denied for "));
  while (!permissions->HasPermission(storage)) {
    if (permissions->CanRequestPermission(storage)) {
      Log("asking for storage access");
      co_await WaitForCallback([&](engine::Callback<> done) {
        const auto answered = [done](const std::string&) { done(); };
        permissions->OnAuthorized.Add(this, answered);
        permissions->OnDenied.Add(this, answered);
        permissions->RequestPermission(storage);
      });
      if (permissions->HasPermission(storage)) co_return;
    }
    Log("You need to allow storage access for playing this game");
    UserResponse response{};
    co_await WaitForCallback([&](engine::Callback<> done) {
      ZMAndroidNativePopUp::CreateAndroidNativePopUp(ZMAndroidNativePopUpLocalisation::GetPopUpLocalisation(),
                                                     Bind(this, [&response, done](UserResponse given) {
                                                       response = given;
                                                       done();
                                                     }));
    });
    Log("User response is " + engine::EnumName(response));
    if (response == UserResponse::NO) {
      Log("QUIT application is called in the Android Device");
      engine::Application::Quit();
      co_await engine::Until([] { return false; });  // wait until the application ends
    }
    if (permissions->CanRequestPermission(storage)) continue;
    hasReturned = false;
    permissions->ShowAppSettings();
    co_await ComeBack();
  }
}

std::string GoogleOBBHandler::GetFilePathInOBB(const std::string& name) {
  return "jar:file://" + Store().Call<std::string>("getMainOBBPath") + "!/" + name;
}

void OBBDownloadManager::OnStarted() {
  if (engine::Application::Platform() != engine::RunPlatform::Android) return OnOBBDownloadComplete();
  Log("OBBDownloader scene is fired up.");
  auto& handler = Object().GetOrAdd<GoogleOBBHandler>();
  handler.OnDownloadComplete.Add(this, &OBBDownloadManager::OnOBBDownloadComplete);
  handler.Initialize(publicKey, packageName, bundleVersionNumber);
}

void OBBDownloadManager::OnOBBDownloadComplete() {
  engine::Scenes& scenes = engine::World::Get().scenes;
  const std::vector<std::string> names = scenes.InOrder();
  const auto own = std::ranges::find(names, scenes.Active().Name());
  scenes.Load(nextScene.empty() ? names.at(own - names.begin() + 1) : nextScene);
}

}  // namespace Inkleaf
