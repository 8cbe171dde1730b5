#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <vector>

namespace Inkleaf::CommonUtils {

/// Whether there was such a file.
bool TryDeleteFile(const std::filesystem::path& filePath);
/// A copy that fails leaves the old file as it was.
bool TryCopyFile(const std::filesystem::path& srcPath, const std::filesystem::path& dstPath, bool overrideFile = true,
                 bool logError = false);

struct FolderCopy {
  std::function<std::string(const std::string&)> renameFunc{};
  bool overrideFile = true;
  bool deleteNotExist = true;  // what the copy doesn't bring goes away
  bool logError = false;
  std::vector<std::string> postfixList{};  // ".png": only such files; empty: all
};
/// Makes a folder hold the files of another, those in its sub-folders left out.
void CopyFilesFromFolder(const std::filesystem::path& srcFolder, const std::filesystem::path& dstFolder,
                         const FolderCopy& how = {});

}  // namespace Inkleaf::CommonUtils
