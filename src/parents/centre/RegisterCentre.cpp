#include "engine/fields/RegisterClass.h"
#include "framework/data/ZMModuleVersionChecker.h"
#include "parents/centre/ZMMyCenterData.h"
#include "parents/centre/ZMMyCenterUI.h"

namespace Inkleaf {
namespace {

struct ZMMyCenterModuleVersion : ZM::Base::IModuleVersionInformation {
  std::type_index TargetModuleInformationType() const override { return typeid(ZM::Base::MyCenterInformationData); }
  std::string ChangelogPath() const override { return "Assets/ZMMyCenter/changelog.txt"; }
};
ENGINE_DESCRIBE(ZMMyCenterModuleVersion, (ZM::Base::IModuleVersionInformation), ())

}  // namespace
}  // namespace Inkleaf

void RegisterCentre() {
  using namespace Inkleaf;
  engine::RegisterClasses<ZMMyCenterServicesOrderData, ZMMyCenterLanguageTextSnippet, ServiceObjectController,
                          SecondaryServiceObjectController, OpenCenterButton, ZMMyCenterUI, ZMMyCenterModuleVersion>();
}
