#include "content/catalogue/CoursePosition.h"
#include "content/catalogue/LKDataManager.h"
#include "content/lessons/DLCDownloadPageVisual.h"
#include "content/lessons/RemoteContentUIManager.h"
#include "content/progress/LKLocalProgressDataManager.h"
#include "content/progress/LKProgressDataManager.h"
#include "content/remote/ZMRemoteContentUIGenericVisualizer.h"
#include "engine/fields/RegisterClass.h"
#include "engine/run/RunStart.h"

namespace LK::Core {

/// The first answer of a run may say that an account was deleted. The code that stores its results must already listen
/// then.
struct ProgressStart : engine::RunStart {
  void OnFirstSceneLoaded() override {
    LKLocalProgressDataManager::Initialize();
    LKProgressDataManager::Initialize();
  }
};
ENGINE_DESCRIBE(ProgressStart, (engine::RunStart), ())

}  // namespace LK::Core

void RegisterContent() {
  using namespace Inkleaf;
  engine::RegisterClasses<LK::Core::ProgressStart, LK::Core::LKDataManager, LK::Core::CoursePosition,
                          RemoteContentUIManager, DLCDownloadPageVisual,
                          ZM::Common::RemoteContent::ZMRemoteContentUIGenericVisualizer>();
}
