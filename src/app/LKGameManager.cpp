#include "app/LKGameManager.h"

#include "common/log/LKLogger.h"

namespace Inkleaf {

void LKGameManager::OnStarted() {
  frameworkHandler.OnFrameworkReady.Add(this, &LKGameManager::ZMFrameworkOnFrameworkReady);
  frameworkHandler.Initialize();
}

void LKGameManager::ZMFrameworkOnFrameworkReady() { LKLogger::Log("The framework is ready"); }

}  // namespace Inkleaf
