#pragma once

#include "engine/base/Owner.h"
#include "framework/data/ZMBaseRuntimeCoreData.h"

#include <map>
#include <typeindex>

namespace ZM::Base {

/// Names a module's changelog. Each module registers one class.
struct IModuleVersionInformation : engine::Owner {
  /// The type of the module's record in the runtime data.
  virtual std::type_index TargetModuleInformationType() const = 0;
  virtual std::string ChangelogPath() const = 0;
};
ENGINE_DESCRIBE(IModuleVersionInformation, (engine::Owner), ())

struct ZMBaseModuleVersionInformation : IModuleVersionInformation {
  std::type_index TargetModuleInformationType() const override { return typeid(BaseInformationData); }
  std::string ChangelogPath() const override { return "Assets/ZMBase/changelog.txt"; }
};
ENGINE_DESCRIBE(ZMBaseModuleVersionInformation, (IModuleVersionInformation), ())

/// The modules' versions according to their changelogs. An unknown version is empty.
class ZMModuleVersionChecker {
 public:
  void GatherModulesVersions();
  std::string GetModuleVersion(std::type_index recordType) const;
  /// Reads the version from the first line that begins with "v ".
  static std::string GetVersionFromChangelog(std::string_view path);

 private:
  std::map<std::type_index, std::string> versions;
};

}  // namespace ZM::Base
