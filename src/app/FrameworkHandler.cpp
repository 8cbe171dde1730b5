#include "app/FrameworkHandler.h"

#include "framework/ZMBase.h"
#include "framework/connection/ZMBaseConnectionManager.h"

namespace Inkleaf {

void FrameworkHandler::Initialize() {
  auto& root = ZM::Base::ZMBase::Instance();
  root.OnUtilitiesAndModulesLaunched.Add(this, &FrameworkHandler::UtilitiesAndModulesLaunched);
  root.LaunchUtilitiesAndModules();
}

void FrameworkHandler::UtilitiesAndModulesLaunched() {
  auto& connection = ZM::Base::ZMBaseConnectionManager::Instance();
  if (connection.ConnectionState() == ZM::Base::ZMBaseConnectionState::Pending) {
    connection.OnConnectionStatusUpdated.Add(this, [this](auto) { OnFrameworkReady(); });  // it comes once
  } else {
    OnFrameworkReady();
  }
}

}  // namespace Inkleaf
