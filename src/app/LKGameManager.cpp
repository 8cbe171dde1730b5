#include "app/LKGameManager.h"

#include "common/log/LKLogger.h"
#include "lesson/stage/scene/Loader.h"

namespace Inkleaf {

void LKGameManager::OnStarted() {
  frameworkHandler.OnFrameworkReady.Add(this, &LKGameManager::ZMFrameworkOnFrameworkReady);
  frameworkHandler.Initialize();
}

void LKGameManager::ZMFrameworkOnFrameworkReady() {
  using namespace ZM::LK::Core;
  LKLogger::Log("The framework is ready");
  Loader::LoadScene("Garden", LoadingScreenType::Normal);
}

}  // namespace Inkleaf
