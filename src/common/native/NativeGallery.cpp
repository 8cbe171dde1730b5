/*
 * Handles three requests that a phone would answer: saving a picture, starting another application
 * and opening a store page. The first two share a base that keeps the receiver's names from
 * Initialize, so that call has to come before a result can be reported. A saved picture is copied
 * first, then the person gets a note, and the caller hears last.
 */
#include "common/native/NativeGallery.h"

#include "engine/files/Files.h"
#include "engine/native/Desktop.h"
#include "engine/run/InLanguage.h"

#include <fmt/format.h>
#include <glib.h>

namespace Inkleaf {

using namespace engine;
namespace fs = std::filesystem;

namespace {

void Tell(const std::string& english, const std::string& chinese) {
  Desktop::ShowNote(Application::DisplayName(), InLanguage(english, chinese));
}

/// "1.png", then "1 (2).png" and so on.
fs::path CopyBeside(const fs::path& from, const fs::path& to) {
  // Throws on failure, which SaveImage turns into a report.
  fs::create_directories(to.parent_path());
  fs::path free = to;
  std::error_code error;
  // copy_file doesn't overwrite by default, so the copy itself tests whether a name is free.
  for (int number = 2; !fs::copy_file(from, free, error); ++number) {
    if (error != std::errc::file_exists) {
      std::error_code ignored;
      // A separate code keeps the removal from overwriting the cause in `error`.
      fs::remove(free, ignored);  // half a picture, where the disk is full
      throw fs::filesystem_error("a picture can't be saved", error);
    }
    // Built from `to` and not from the last attempt, so "1 (2).png" is followed by "1 (3).png" and
    // not by "1 (2) (3).png".
    free = to.parent_path() / fmt::format("{} ({}){}", to.stem().string(), number, to.extension().string());
  }
  return free;
}

}  // namespace

NativeReporter::NativeReporter() { Offer("Initialize", &NativeReporter::Initialize); }
void NativeReporter::Initialize(const std::string& answerObject, const std::string& onSuccess,
                                const std::string& onFailed) {
  object = answerObject, success = onSuccess, failed = onFailed;
}
void NativeReporter::Report(bool isSuccess, const std::string& message) const {
  Send(object, isSuccess ? success : failed, message);
}

NativeGallery::NativeGallery() { Offer("SaveImage", &NativeGallery::SaveImage); }

fs::path NativeGallery::Folder() {
  // GLib returns null if no pictures folder is configured, and then the home folder is next.
  // Without a reachable desktop both are null, which selects the data folder.
  const char* pictures = Desktop::IsReachable() ? g_get_user_special_dir(G_USER_DIRECTORY_PICTURES) : nullptr;
  const char* home = Desktop::IsReachable() ? g_get_home_dir() : nullptr;
  return (pictures ? fs::path(pictures)
          : home   ? fs::path(home) / "Pictures"
                   : Files::DataFolder() / "Pictures") /
         Application::ProductName();
}

void NativeGallery::SaveImage(const std::string& path, const std::string& name) const {
  try {
    const auto place = Files::Inside(Folder(), name);
    // Nothing has been created or copied yet, so a refused name leaves no trace but the report.
    if (!place) return Report(false, "the name leaves its folder");
    const std::string saved = CopyBeside(path, *place);
    Tell("Saved as " + saved, "已保存：" + saved);
    Report(true, "saved");
  } catch (const fs::filesystem_error& error) {
    Report(false, error.code().message());
  }
}

NativeAppLauncher::NativeAppLauncher() { Offer("LaunchApp", &NativeAppLauncher::LaunchApp); }
void NativeAppLauncher::LaunchApp(const std::string& appIdentifier) const {
  if (appIdentifier.empty()) return Report(false, "no application was named");
  Tell("A phone would open " + appIdentifier + " now.", "在手机上，现在会打开 " + appIdentifier + "。");
  Report(true, "named");
}

NativeStore::NativeStore() { Offer("TryOpenAppPageInStore", &NativeStore::TryOpenAppPageInStore); }
bool NativeStore::TryOpenAppPageInStore(const std::string& appReviewURL, const std::string&) const {
  return Desktop::OpenAddress(appReviewURL);
}

}  // namespace Inkleaf
