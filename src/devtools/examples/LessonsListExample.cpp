/*
 * Fills the lesson catalogue if it is still empty, then initializes the scene's navigation
 * controller. The routine can suspend while the catalogue loads, so the controller has to come
 * last.
 */
#include "devtools/examples/LessonsListExample.h"

#include "app/list/DefaultNavigationConfig.h"
#include "app/navigation/LKNavigationController.h"
#include "content/catalogue/LKDataManager.h"
#include "content/lessons/AssetsPathUtil.h"
#include "content/lessons/RemoteContentLoader.h"
#include "content/settings/LKGlobalHelper.h"
#include "engine/scene/World.h"

namespace Inkleaf {

engine::Routine LessonsListExample::Open() {
  LKGlobalHelper::Preloading().isShowingHotUpdateDownloadPage = true;  // downloads start without asking
  // A catalogue that already has semesters is used as it is, so it isn't loaded and made a second
  // time.
  if (::LK::Core::LKDataManager::Instance().semesterList.empty()) {
    const auto catalogue = co_await RemoteContentLoader::LoadContents<engine::Template>(
        ZM::LK::Utils::AssetsPathUtil::LKDataManagerPath, true);
    catalogue->Make();
  }
  engine::Ref(engine::World::Get().Find<LKNavigationController>())
      ->Initialize(std::make_unique<DefaultNavigationConfig>());
}

}  // namespace Inkleaf
