#include "engine/fields/RegisterClass.h"
#include "engine/native/NativeClasses.h"
#include "framework/data/ZMModuleVersionChecker.h"
#include "wechat/referral/NativeMediaPicker.h"
#include "wechat/referral/ZMReferralLogger.h"

namespace Inkleaf {
namespace {

struct ZMReferral2ModuleVersion : ZM::Base::IModuleVersionInformation {
  std::type_index TargetModuleInformationType() const override { return typeid(ZM::Base::Referral2InformationData); }
  std::string ChangelogPath() const override { return "Assets/ZMReferral2/changelog.txt"; }
};
ENGINE_DESCRIBE(ZMReferral2ModuleVersion, (ZM::Base::IModuleVersionInformation), ())

}  // namespace
}  // namespace Inkleaf

void RegisterReferral() {
  engine::RegisterClasses<Inkleaf::ZMReferral2TextSnippet, Inkleaf::ZMReferral2ModuleVersion>();
  engine::NativeClasses::Add<Inkleaf::NativeMediaPicker>("com.zumoko.nativemedia.MediaPicker");
}
