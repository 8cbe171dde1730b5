/*
 * Stores boolean settings by key, in a place that depends on the platform. Android passes the
 * plain key to a Java class, iOS reads false and ignores writes, and other platforms use the
 * engine's preferences with the prefix from GetKey. Reading and writing must choose the same place
 * for a key.
 */
#include "ui-services/native/ZMBaseNativeSettings.h"

#include "engine/files/Preferences.h"
#include "engine/native/NativeObject.h"
#include "engine/run/Application.h"

namespace ZM::Base::Utilities {

using engine::Application;
using engine::RunPlatform;
namespace {
engine::NativeObject Android() { return engine::NativeObject::Class("com.zumoko.zmbase.ZMBaseAndroidSettings"); }
}  // namespace

bool ZMBaseNativeSettings::GetBoolValue(const std::string& key) {
  if (Application::Platform() == RunPlatform::IOS) return false;
  if (Application::Platform() == RunPlatform::Android) return Android().Call<bool>("getBoolean", key, false);
  return engine::Preferences::Integer(GetKey(key)) != 0;
}

void ZMBaseNativeSettings::SetBoolValue(const std::string& key, bool value) {
  if (Application::Platform() == RunPlatform::IOS) return;
  if (Application::Platform() == RunPlatform::Android) return Android().Call("setBoolean", key, value);
  // Stored as 1 or 0, because GetBoolValue takes a number other than 0 as true.
  engine::Preferences::SetInteger(GetKey(key), value ? 1 : 0);
  (void)engine::Preferences::Save();
}

}  // namespace ZM::Base::Utilities
