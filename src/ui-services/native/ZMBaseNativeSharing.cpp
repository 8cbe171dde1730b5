/*
 * Passes texts and file paths to a Java class that shares them, and logs what it reports. Instance
 * keeps a single persistent component, whose object name is given to the Java class in OnCreated
 * as the address for the results.
 */
#include "ui-services/native/ZMBaseNativeSharing.h"

#include "common/log/ZMLogger.h"
#include "engine/native/NativeObject.h"
#include "engine/scene/World.h"

namespace ZM::Base::NativeSharing {
namespace {

constexpr const char* kName = "ZMBaseNativeSharing";
engine::NativeObject Native() {
  return engine::NativeObject::Class("com.zumoko.base.nativesharing.ZMBaseNativeSharingAndroid");
}

}  // namespace

ZMBaseNativeSharing& ZMBaseNativeSharing::Instance() {
  return engine::World::Get().Persistent<ZMBaseNativeSharing>(kName);
}

void ZMBaseNativeSharing::OnCreated() {
  // The two method names are plain strings, so they must change together with the methods and
  // their entries in ENGINE_DESCRIBE.
  Native().Call("ZMBaseNativeSharingAndroid_Initialize", Object().Name(), "OnSharingComplete", "OnSharingFailed");
}
void ZMBaseNativeSharing::Share(const std::string& data) { Native().Call("ZMBaseNativeSharingAndroid_Share", data); }
void ZMBaseNativeSharing::ShareFiles(const std::vector<std::string>& filePaths) {
  Native().Call("ZMBaseNativeSharingAndroid_ShareFiles", filePaths);
}
void ZMBaseNativeSharing::OnSharingComplete(std::string msg) { ZMLogger::Log(kName, "Sharing Complete " + msg); }
void ZMBaseNativeSharing::OnSharingFailed(std::string msg) { ZMLogger::Log(kName, "Sharing Failed " + msg); }

}  // namespace ZM::Base::NativeSharing
