#include "engine/fields/RegisterClass.h"
#include "framework/data/ZMModuleVersionChecker.h"
#include "ui-services/updater/ZMUpdater.h"

namespace Inkleaf {
namespace {

struct ZMUpdaterModuleVersionInformation : ZM::Base::IModuleVersionInformation {
  std::type_index TargetModuleInformationType() const override { return typeid(ZM::Base::UpdaterInformationData); }
  std::string ChangelogPath() const override { return "Assets/ZMUpdater/changelog.txt"; }
};
ENGINE_DESCRIBE(ZMUpdaterModuleVersionInformation, (ZM::Base::IModuleVersionInformation), ())

}  // namespace
}  // namespace Inkleaf

void RegisterUpdater() { engine::RegisterClasses<Inkleaf::ZMUpdater, Inkleaf::ZMUpdaterModuleVersionInformation>(); }
