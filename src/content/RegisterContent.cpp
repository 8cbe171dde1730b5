#include "content/RegisterContent.h"

#include "content/catalogue/CoursePosition.h"
#include "content/catalogue/LKDataManager.h"
#include "content/lessons/DLCDownloadPageVisual.h"
#include "content/lessons/RemoteContentUIManager.h"
#include "content/remote/ZMRemoteContentUIGenericVisualizer.h"
#include "engine/fields/RegisterClass.h"

namespace Inkleaf {

void RegisterContent() {
  engine::RegisterClasses<LK::Core::LKDataManager, LK::Core::CoursePosition, RemoteContentUIManager,
                          DLCDownloadPageVisual, ZM::Common::RemoteContent::ZMRemoteContentUIGenericVisualizer>();
}

}  // namespace Inkleaf
