#include "content/catalogue/CoursePosition.h"
#include "content/catalogue/LKDataManager.h"
#include "content/lessons/DLCDownloadPageVisual.h"
#include "content/lessons/RemoteContentUIManager.h"
#include "content/remote/ZMRemoteContentUIGenericVisualizer.h"
#include "engine/fields/RegisterClass.h"

void RegisterContent() {
  using namespace Inkleaf;
  engine::RegisterClasses<LK::Core::LKDataManager, LK::Core::CoursePosition, RemoteContentUIManager,
                          DLCDownloadPageVisual, ZM::Common::RemoteContent::ZMRemoteContentUIGenericVisualizer>();
}
