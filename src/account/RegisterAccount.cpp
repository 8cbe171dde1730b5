#include "account/ZMAccountMyCenterButton.h"
#include "account/ZMAccountWelcomeBackToast.h"
#include "account/ZMBaseAccountProxy.h"
#include "account/desk/PostNote.h"
#include "engine/fields/RegisterClass.h"
#include "framework/data/ModuleInformationData.h"
#include "framework/data/ZMModuleVersionChecker.h"

namespace ZM::Account {
namespace {

struct ZMAccountModuleVersionInformation : Base::IModuleVersionInformation {
  std::type_index TargetModuleInformationType() const override { return typeid(Base::AccountInformationData); }
  std::string ChangelogPath() const override { return "Assets/ZMAccount/changelog.txt"; }
};
ENGINE_DESCRIBE(ZMAccountModuleVersionInformation, (Base::IModuleVersionInformation), ())

}  // namespace
}  // namespace ZM::Account

void RegisterAccount() {
  using namespace ZM::Account;
  engine::RegisterClasses<ZMBaseAccountProxy, ZMAccountMyCenterButton, ZMAccountWelcomeBackToastUI, PostNote,
                          PostNotesStart, ZMAccountModuleVersionInformation>();
}
