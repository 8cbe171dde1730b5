/*
 * Sets up the welcome page's buttons, both the usual groups and a product's own. Initialize hides
 * the two groups, and ConfigureButtonsBaseOnLoginType then shows the one that fits, so it has to
 * come second. A custom button instead listens to the Button on its own object and passes the
 * clicks on as its event.
 */
#include "account/panels/ZMAccountWelcomeUIButtons.h"

#include "account/ZMAccountLogger.h"
#include "account/family/ZMAccountData.h"
#include "framework/data/ZMBaseData.h"

#include <utility>

using namespace engine;

namespace ZM::Account {

void ZMAccountUIPanelWelcomeMobileButtonGroup::Initialize() {
  ZMAccountUIPanelWelcomeButtonGroup::Initialize();
  huaweiAccountButton->onClick.Add(this, [this] { OnBtnThirdPartyClicked("Huawei"); });
  xiaomiAccountButton->onClick.Add(this, [this] { OnBtnThirdPartyClicked("Xiaomi"); });
  // Both stay hidden until Enable finds their ID. With {"Xiaomi"} only xiaomiAccountButton appears
  // within the group.
  huaweiAccountButton->Object().SetActive(false);
  xiaomiAccountButton->Object().SetActive(false);
}

void ZMAccountUIPanelWelcomeMobileButtonGroup::Enable(const std::vector<std::string>& supportedProviderIds) {
  ZMAccountUIPanelWelcomeButtonGroup::Enable(supportedProviderIds);
  for (const std::string& id : supportedProviderIds) {
    if (id == "Huawei") huaweiAccountButton->Object().SetActive(true);
    if (id == "Xiaomi") xiaomiAccountButton->Object().SetActive(true);
  }
}

void ZMAccountWelcomeUIButtons::Initialize(Color btnSkipDefaultColor, Color btnSkipPressedColor) {
  emailButtonGroup->Initialize();
  mobileButtonGroup->Initialize();
  // The setting is read once, here, so a later change to it doesn't affect the button.
  btnSkip->Object().SetActive(!Base::ZMBaseData::GetRuntimeCoreData().accountInformationData.nonSkippableFlowEnabled);
  btnSkip->onClick.Add(this, [this] { OnBtnSkipClicked(); });
  // The colours apply only if the skip button has a ZMAccountButton; otherwise it keeps its look.
  if (auto* skip = btnSkip->Object().Get<ZMAccountButton>()) {
    for (ButtonPressedEffect& effect : skip->buttonPressedEffects) {
      effect.UpdateColors(btnSkipDefaultColor, btnSkipPressedColor);
    }
  }
}

void ZMAccountWelcomeUIButtons::ConfigureButtonsBaseOnLoginType(int loginType,
                                                                const std::vector<std::string>& supportedProviderIds) {
  // Any type other than Email gets the mobile group.
  if (loginType == ZMAccountData::Email) {
    emailButtonGroup->Enable(supportedProviderIds);
  } else {
    mobileButtonGroup->Enable(supportedProviderIds);
  }
}

void ZMAccountWelcomePageCustomButton::Initialize() {
  auto* button = Object().Get<Button>();
  if (!button) {
    return ZMAccountLogger::LogError(Class().ShortName(),
                                     "This class must be attached to Object with Button component.");
  }
  // Sets the flag and tests its old value: the first call finds false and subscribes, and later
  // calls stop here. Without this, a button picked twice would raise its event twice for one
  // click. A missing Button returns earlier and leaves the flag false, so a later call can still
  // succeed.
  if (std::exchange(ShouldBeVisible, true)) return;
  button->onClick.Add(this, [this] { OnCustomButtonLogicTriggered(); });
}

}  // namespace ZM::Account
