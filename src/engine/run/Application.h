#pragma once

#include "engine/fields/Describe.h"

#include <string>

namespace engine {

/// The platform that the application reports. The desktop reports Android, so that content made for the shipped
/// application works here too.
enum class RunPlatform { Android, IOS, Editor, Other };
ENGINE_DESCRIBE_ENUM(RunPlatform, Android, IOS, Editor, Other)

/// Facts about the application and its device. The shipped values are in assets/application.json.
struct Application {
  static RunPlatform Platform();
  static void SetPlatform(RunPlatform platform);

  static const std::string& ProductName();
  /// The product's name as users see it, in the device's language.
  static const std::string& DisplayName();
  static const std::string& BundleIdentifier();
  static const std::string& Version();

  static const std::string& DeviceModel();
  static int MemoryInMegabytes();
  static const std::string& OperatingSystem();  // "Debian GNU/Linux 12 (bookworm)"
  /// Such as "zh-CN": the device's locale in a run with a window, otherwise "en-US", unless it was set.
  static const std::string& Locale();
  static void SetLocale(std::string locale);
  static std::string DeviceLocale();
  static std::string Language() { return Locale().substr(0, Locale().find('-')); }

  /// The backend's address; empty if none was given.
  static const std::string& Backend();
  static void SetBackend(std::string address);
  /// A variant of the application to try out, such as "update": assets/editions/NAME.json. Empty for the usual one.
  static const std::string& Edition();
  static void SetEdition(std::string name);

  static void Quit();
};

}  // namespace engine
