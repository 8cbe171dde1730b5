#include "engine/run/Application.h"

#include "engine/assets/JsonFile.h"
#include "engine/assets/Resources.h"
#include "engine/base/Log.h"
#include "engine/files/Files.h"
#include "engine/scene/World.h"

#include <boost/json.hpp>
#include <fmt/format.h>
#include <sys/utsname.h>
#include <unistd.h>

#include <cstdlib>
#include <sstream>

namespace engine {
namespace {

/// assets/application.json
struct Shipped {
  std::string productName = "Inkleaf", chineseName = productName, bundleIdentifier = "application", version = "0";

  Shipped() {
    const auto file = Resources::File("application.json");
    const auto document = file ? ParseJsonFile(*file, "application.json") : nullptr;
    const boost::json::object* record = document ? document->if_object() : nullptr;
    if (!record) return;
    for (auto [name, field] : {std::pair("productName", &productName),
                               {"chineseName", &chineseName},
                               {"bundleIdentifier", &bundleIdentifier},
                               {"version", &version}}) {
      const boost::json::value* value = record->if_contains(name);
      if (value && value->is_string()) {
        *field = value->get_string();
      } else {
        log::Error("application.json: expected a text for {}", name);
      }
    }
  }
};

struct Settings {
  RunPlatform platform = RunPlatform::Android;
  std::string locale = "en-US";
  std::string backend, edition;
  std::string backendOfEdition;
};

const Shipped& TheShipped() { return World::Get().Part<Shipped>(); }
Settings& TheSettings() { return World::Get().Part<Settings>(); }

std::string FirstLine(const char* file) {
  const std::string text = Files::ReadText(file).value_or("");
  return text.substr(0, text.find_first_of(std::string_view("\n\0", 2)));
}

std::string ReadOperatingSystem() {
  std::istringstream lines(Files::ReadText("/etc/os-release").value_or(""));
  constexpr std::string_view kName = "PRETTY_NAME=\"";
  for (std::string line; std::getline(lines, line);) {
    if (line.starts_with(kName)) return line.substr(kName.size(), line.size() - kName.size() - 1);
  }
  utsname system{};
  uname(&system);
  return fmt::format("{} {}", system.sysname, system.release);
}

}  // namespace

RunPlatform Application::Platform() { return TheSettings().platform; }
void Application::SetPlatform(RunPlatform platform) { TheSettings().platform = platform; }

const std::string& Application::Backend() { return TheSettings().backendOfEdition; }
void Application::SetBackend(std::string address) {
  TheSettings().backend = std::move(address);
  SetEdition(Edition());
}
const std::string& Application::Edition() { return TheSettings().edition; }
void Application::SetEdition(std::string name) {
  Settings& settings = TheSettings();
  settings.edition = std::move(name);
  const bool isUsual = settings.edition.empty() || settings.backend.empty();
  settings.backendOfEdition = settings.backend + (isUsual ? "" : "/edition/" + settings.edition);
}

const std::string& Application::ProductName() { return TheShipped().productName; }
const std::string& Application::DisplayName() {
  return Language() == "zh" ? TheShipped().chineseName : TheShipped().productName;
}
const std::string& Application::BundleIdentifier() { return TheShipped().bundleIdentifier; }
const std::string& Application::Version() { return TheShipped().version; }

const std::string& Application::DeviceModel() {
  static const std::string model = [] {
    const std::string named = FirstLine("/sys/devices/virtual/dmi/id/product_name");
    return named.empty() ? std::string("Desktop") : named;
  }();
  return model;
}

int Application::MemoryInMegabytes() {
  static const auto bytes = static_cast<long long>(sysconf(_SC_PHYS_PAGES)) * sysconf(_SC_PAGESIZE);
  return static_cast<int>(bytes / (1024 * 1024));
}

const std::string& Application::OperatingSystem() {
  static const std::string system = ReadOperatingSystem();
  return system;
}

const std::string& Application::Locale() { return TheSettings().locale; }
void Application::SetLocale(std::string locale) { TheSettings().locale = std::move(locale); }

/// "zh_CN.UTF-8" becomes "zh-CN". Without a language it is English.
std::string Application::DeviceLocale() {
  for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
    const char* value = std::getenv(variable);
    if (!value || !*value) continue;
    std::string locale = value;
    locale.resize(std::min(locale.size(), locale.find_first_of(".@")));
    if (locale == "C" || locale == "POSIX") break;
    // If the desktop has separate settings for language and country, as KDE does, this variable contains the languages.
    if (const char* wanted = std::getenv("LANGUAGE"); wanted && *wanted) {
      locale = wanted;
      locale.resize(std::min(locale.size(), locale.find_first_of(":.@")));
    }
    std::ranges::replace(locale, '_', '-');
    return locale;
  }
  return "en-US";
}

void Application::Quit() { World::Get().RequestQuit(); }

}  // namespace engine
