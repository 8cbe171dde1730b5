#include "app/FrameworkHandler.h"

#include "framework/ZMBase.h"

namespace Inkleaf {

void FrameworkHandler::Initialize() {
  auto& root = ZM::Base::ZMBase::Instance();
  root.OnUtilitiesAndModulesLaunched.Add(this, &FrameworkHandler::UtilitiesAndModulesLaunched);
  root.LaunchUtilitiesAndModules();
}

void FrameworkHandler::UtilitiesAndModulesLaunched() { OnFrameworkReady(); }

}  // namespace Inkleaf
