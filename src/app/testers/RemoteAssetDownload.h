#pragma once

#include "app/testers/QALessonTestReport.h"
#include "engine/scene/Component.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"

namespace Inkleaf {

/// The window in which a tester checks the backend's content: it loads everything of a week, and writes a report with
/// all faults.
class RemoteWindows : public engine::Component {
 public:
  engine::Ref<engine::Image> progress;
  engine::Ref<engine::Text> assetName;
  engine::Ref<engine::InputField> weekId;

  /// Checks the week, and then closes the window.
  void Run();
  void Close() { Object().Destroy(); }

  void OnCreated() override;
  void OnDestroyed() override { report.StopTestReport(); }

 private:
  engine::Routine DownloadAsset(std::string week);
  void UpdateProgress(const std::string& name, float part);

  QALessonTestReport report;
  bool running = false;
};
ENGINE_DESCRIBE(RemoteWindows, (engine::Component), (progress, assetName, weekId, Run, Close))

struct RemoteAssetDownload {
  /// Opens the window, unless it is already open.
  static void OpenRemoteWindows();
};

/// Logs the download size of an address each time the return key is released.
class DownloadSizeTest : public engine::Component {
 public:
  std::string address;

  void OnStarted() override;

 private:
  void Ask();
};
ENGINE_DESCRIBE(DownloadSizeTest, (engine::Component), (address))

}  // namespace Inkleaf
