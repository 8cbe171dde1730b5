/*
 * Stands in for a store's download of a large data file. The package name and version given to
 * Initialize decide one path in an "obb" folder, and a dialog can then write a short placeholder
 * there. Initialize has to come before FetchOBB and GetMainOBBPath, because both use the path that
 * it stores.
 */
#include "common/native/NativeExpansionFile.h"

#include "engine/files/Files.h"
#include "engine/native/NativeDialogs.h"
#include "engine/run/InLanguage.h"
#include "engine/scene/World.h"

#include <fmt/format.h>

namespace Inkleaf {

using engine::InLanguage;

NativeExpansionFile::NativeExpansionFile() {
  Offer("initialize", &NativeExpansionFile::Initialize);
  Offer("getExpansionFilePath", &NativeExpansionFile::GetExpansionFilePath);
  Offer("getMainOBBPath", &NativeExpansionFile::GetMainOBBPath);
  Offer("fetchOBB", &NativeExpansionFile::FetchOBB);
}

std::filesystem::path NativeExpansionFile::Folder() { return engine::Files::DataFolder() / "obb"; }
std::string NativeExpansionFile::GetExpansionFilePath() const { return Folder(); }
// Looks at the disk on each call, so the answer changes once the file is written.
std::string NativeExpansionFile::GetMainOBBPath() const { return std::filesystem::exists(file) ? file : ""; }

void NativeExpansionFile::Initialize(const std::string& /*publicKey*/, const std::string& packageName,
                                     int bundleVersionNumber) {
  // Version 7 of "a.b" gives "main.7.a.b.obb". If Inside yields nothing, the path stays empty.
  file = engine::Files::Inside(Folder(), fmt::format("main.{}.{}.obb", bundleVersionNumber, packageName))
             .value_or(std::filesystem::path());
}

void NativeExpansionFile::FetchOBB() {
  engine::NativeDialogs::Instance().Ask(
      {.title = InLanguage("Store (simulated)", "应用商店（模拟）"),
       .message =
           InLanguage("The application's pictures and sounds have to be downloaded.", "需要下载应用的图片和声音。"),
       .choices = {InLanguage("Download", "下载"), InLanguage("Later", "以后再说")}},
      Bind(this, [this](int choice) {
        // Choice 0 is "Download". Writing comes before the pause and resume, so code that runs on
        // the return can already find the file.
        if (choice == 0) (void)engine::Files::Write(file, "expansion file");
        // The page belongs to another program, so the application is paused and resumed.
        engine::World::Get().RaisePause(true);
        engine::World::Get().RaisePause(false);
      }));
}

}  // namespace Inkleaf
