#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <vector>

namespace Inkleaf::CommonUtils {

/// Returns whether there was such a file.
bool TryDeleteFile(const std::filesystem::path& filePath);
/// A copy that fails leaves the old file as it was.
bool TryCopyFile(const std::filesystem::path& srcPath, const std::filesystem::path& dstPath, bool overrideFile = true,
                 bool logError = false);

struct FolderCopy {
  std::function<std::string(const std::string&)> renameFunc{};
  bool overrideFile = true;
  bool deleteNotExist = true;  // deletes files that don't exist in the source
  bool logError = false;
  std::vector<std::string> postfixList{};  // ".png": only such files; empty: all
};
/// Makes the files of a folder the same as those of another one, without sub-folders.
void CopyFilesFromFolder(const std::filesystem::path& srcFolder, const std::filesystem::path& dstFolder,
                         const FolderCopy& how = {});

}  // namespace Inkleaf::CommonUtils
