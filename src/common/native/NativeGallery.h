#pragma once

#include "engine/native/NativeStandIn.h"

#include <filesystem>

namespace Inkleaf {

/// The base of those that report the result to a named object.
class NativeReporter : public engine::NativeStandIn {
 public:
  NativeReporter();
  void Initialize(const std::string& answerObject, const std::string& onSuccess, const std::string& onFailed);

 protected:
  void Report(bool success, const std::string& message) const;

 private:
  std::string object, success, failed;
};

/// "com.zumoko.zmmycenter.utilities.photosaving.ZMMyCenterUtils_PhotoSavingHelperAndroid": a desktop's gallery is the
/// person's folder of pictures. A run that plays itself has one in its data folder.
struct NativeGallery : NativeReporter {
  NativeGallery();
  /// A file that is there already stays as it is: the copy gets another name.
  void SaveImage(const std::string& path, const std::string& name) const;
  static std::filesystem::path Folder();
};

/// "com.zumoko.zmmycenter.utilities.applauncher.ZMMyCenterUtils_AppLauncherHelperAndroid": a desktop has none of the
/// phone's applications, so a note only names the one that would start.
struct NativeAppLauncher : NativeReporter {
  NativeAppLauncher();
  void LaunchApp(const std::string& appIdentifier) const;
};

/// "com.zumoko.zmmycenter.AboutAppReviewHelper"
struct NativeStore : engine::NativeStandIn {
  NativeStore();
  bool TryOpenAppPageInStore(const std::string& appReviewURL, const std::string& storePackageName) const;
};

}  // namespace Inkleaf
