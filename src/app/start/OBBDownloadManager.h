#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <string>

namespace Inkleaf {

/// Downloads the expansion file from the Android store if it is missing. Asks for the storage permission first. If the
/// user refuses, a dialog explains why it is needed; refusing again ends the application.
class GoogleOBBHandler : public engine::Component {
 public:
  engine::Event<> OnDownloadComplete;

  void Initialize(const std::string& publicKey, const std::string& packageName, int bundleVersionNumber);
  /// Returns the address of a file inside the expansion file, which is an archive.
  static std::string GetFilePathInOBB(const std::string& name);

  void OnPause(bool paused) override { hasReturned |= !paused; }

 private:
  engine::Routine Run();
  engine::Routine AllowStorage();
  engine::Routine ComeBack();

  bool hasReturned = false;  // to this application from another one
};
ENGINE_DESCRIBE(GoogleOBBHandler, (engine::Component), ())

/// Runs in a scene before the first one, in builds whose pictures and sounds are in an expansion file.
class OBBDownloadManager : public engine::Component {
 public:
  std::string publicKey;  // for the store's download service; never log it
  std::string packageName;
  int bundleVersionNumber = 1;
  std::string nextScene;  // if empty, the scene after this one in the build's list

  void OnStarted() override;

 private:
  void OnOBBDownloadComplete();
};
ENGINE_DESCRIBE(OBBDownloadManager, (engine::Component), (publicKey, packageName, bundleVersionNumber, nextScene))

}  // namespace Inkleaf
