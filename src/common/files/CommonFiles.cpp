#include "common/files/CommonFiles.h"

#include "common/log/LKLogger.h"

#include <algorithm>
#include <set>

namespace Inkleaf::CommonUtils {

namespace fs = std::filesystem;

bool TryDeleteFile(const fs::path& filePath) {
  std::error_code error;
  if (!fs::is_regular_file(filePath, error) || !fs::remove(filePath, error)) return false;
  LKLogger::LogError("DeleteFile:" + filePath.string());
  return true;
}

bool TryCopyFile(const fs::path& srcPath, const fs::path& dstPath, bool overrideFile, bool logError) {
  const auto fail = [logError](const std::string& why) {
    if (logError) LKLogger::LogError(why);
    return false;
  };
  const std::string what = "文件复制失败！" + srcPath.string() + "\r\n" + dstPath.string();
  std::error_code error;
  if (!fs::is_regular_file(srcPath, error)) return fail(what);
  if (fs::exists(dstPath, error)) {
    if (!overrideFile) return fail("目标路径已存在文件，请使用覆盖模式");
    if (fs::equivalent(srcPath, dstPath, error)) return true;
  }
  if (dstPath.has_parent_path()) fs::create_directories(dstPath.parent_path(), error);
  fs::path beside = dstPath;
  beside += ".copying";
  if (fs::copy_file(srcPath, beside, fs::copy_options::overwrite_existing, error)) fs::rename(beside, dstPath, error);
  if (!error) return true;
  const std::string reason = error.message();
  fs::remove(beside, error);
  return fail(what + "\r\n" + reason);
}

void CopyFilesFromFolder(const fs::path& srcFolder, const fs::path& dstFolder, const FolderCopy& how) {
  const auto files = [](const fs::path& folder) {
    std::set<fs::path> names;
    std::error_code error;
    for (const auto& entry : fs::directory_iterator(folder, error)) {
      if (entry.is_regular_file(error)) names.insert(entry.path().filename());
    }
    return names;
  };
  std::error_code error;
  if (!fs::is_directory(srcFolder, error)) {
    if (how.logError) LKLogger::LogError("文件夹复制失败：" + srcFolder.string());
    return;
  }
  fs::create_directories(dstFolder, error);
  std::set<fs::path> left = files(dstFolder);
  for (const fs::path& name : files(srcFolder)) {
    const auto& endings = how.postfixList;
    if (!endings.empty() && std::find(endings.begin(), endings.end(), name.extension().string()) == endings.end())
      continue;
    const fs::path target = how.renameFunc ? fs::path(how.renameFunc(name.string())) : name;
    if (left.erase(target) == 0 || how.overrideFile) {
      TryCopyFile(srcFolder / name, dstFolder / target, how.overrideFile, how.logError);
    }
  }
  if (!how.deleteNotExist) return;
  for (const fs::path& name : left) TryDeleteFile(dstFolder / name);
}

}  // namespace Inkleaf::CommonUtils
