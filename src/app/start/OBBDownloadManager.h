#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <string>

namespace Inkleaf {

/// Sees to it that the store's expansion file is there. The device has to allow the use of its storage first; who
/// refuses is told why it is needed, and a second no ends the application.
class GoogleOBBHandler : public engine::Component {
 public:
  engine::Event<> OnDownloadComplete;

  void Initialize(const std::string& publicKey, const std::string& packageName, int bundleVersionNumber);
  /// An address inside the expansion file, which is an archive.
  static std::string GetFilePathInOBB(const std::string& name);

  void OnPause(bool paused) override { hasReturned |= !paused; }

 private:
  engine::Routine Run();
  engine::Routine AllowStorage();
  engine::Routine ComeBack();

  bool hasReturned = false;  // from another program
};
ENGINE_DESCRIBE(GoogleOBBHandler, (engine::Component), ())

/// The scene before the first one, in builds whose pictures and sounds come as an expansion file.
class OBBDownloadManager : public engine::Component {
 public:
  std::string publicKey;  // of the store's download service: never logged
  std::string packageName;
  int bundleVersionNumber = 1;
  std::string nextScene;  // left out, the one after this in the build's list

  void OnStarted() override;

 private:
  void OnOBBDownloadComplete();
};
ENGINE_DESCRIBE(OBBDownloadManager, (engine::Component), (publicKey, packageName, bundleVersionNumber, nextScene))

}  // namespace Inkleaf
