#include "framework/data/ZMModuleVersionChecker.h"

#include "common/text/TextTools.h"
#include "engine/assets/Resources.h"
#include "engine/fields/Classes.h"

namespace ZM::Base {

void ZMModuleVersionChecker::GatherModulesVersions() {
  for (const auto& module : engine::Classes::MakeAll<IModuleVersionInformation>()) {
    versions[module->TargetModuleInformationType()] = GetVersionFromChangelog(module->ChangelogPath());
  }
}

std::string ZMModuleVersionChecker::GetModuleVersion(std::type_index recordType) const {
  const auto found = versions.find(recordType);
  return found == versions.end() ? "" : found->second;
}

std::string ZMModuleVersionChecker::GetVersionFromChangelog(std::string_view path) {
  constexpr std::string_view assets = "Assets/";
  if (path.starts_with(assets)) path.remove_prefix(assets.size());
  for (std::string line : Inkleaf::Split(engine::Resources::Text(std::string(path)).value_or(""), {"\r", "\n"})) {
    if (!line.starts_with("v ")) continue;
    for (auto at = line.find("v "); at != line.npos; at = line.find("v ", at)) line.erase(at, 2);
    return line;
  }
  return "";
}

}  // namespace ZM::Base
