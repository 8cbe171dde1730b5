#pragma once

#include "engine/native/NativeStandIn.h"

#include <filesystem>

namespace Inkleaf {

/// "com.zumoko.expansionfile.ExpansionFileDownloader": the large file that a store hands out beside the application,
/// with the store's own page that fetches it.
struct NativeExpansionFile : engine::NativeStandIn {
  NativeExpansionFile();

  void Initialize(const std::string& publicKey, const std::string& packageName, int bundleVersionNumber);
  std::string GetExpansionFilePath() const;  // of the folder
  std::string GetMainOBBPath() const;        // empty while it isn't there
  void FetchOBB();

 private:
  static std::filesystem::path Folder();
  std::filesystem::path file;
};

}  // namespace Inkleaf
