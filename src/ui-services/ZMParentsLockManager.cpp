#include "ui-services/ZMParentsLockManager.h"

#include "common/log/ZMLogger.h"
#include "framework/ZMBase.h"

namespace Inkleaf {

void ZMParentsLockManager::Initialize() {
  ZMLogger::Log("ZMParentsLockManager", "Trying to initialize");
  ZM::Base::ZMBase::Instance().RuntimeCoreData().parentsLockInformationData.apiVersion = "1";
}

}  // namespace Inkleaf
