#pragma once

#include "framework/data/ZMModuleVersionChecker.h"

namespace ZM::Base {

struct ZMPermissionsModuleVersionInformation : IModuleVersionInformation {
  std::type_index TargetModuleInformationType() const override { return typeid(PermissionInformationData); }
  std::string ChangelogPath() const override { return "Assets/ZMPermissions/changelog.txt"; }
};
ENGINE_DESCRIBE(ZMPermissionsModuleVersionInformation, (IModuleVersionInformation), ())

}  // namespace ZM::Base
