/*
 * Builds the welcome page from the configured template and chooses which buttons take part. A page
 * can bring the usual ZMAccountWelcomeUIButtons, custom button components, or both. Initialize
 * creates the page and collects the custom buttons, and ConfigureForLoginType then picks among
 * them. SetupCustomButtons collects and picks again with the login type and providers stored by
 * that call.
 */
#include "account/panels/ZMAccountUIPanelWelcome.h"

#include "account/ZMAccountLogger.h"
#include "account/family/ZMAccountData.h"

#include <algorithm>

using namespace engine;

namespace ZM::Account {
namespace {

constexpr const char* kClassName = "ZMAccountUIPanelWelcome";

}  // namespace

void ZMAccountUIPanelWelcome::Initialize() {
  Object().SetActive(false);  // its content appears together with it, once its buttons are picked
  if (config && config->WelcomeUITemplate) {
    const SceneObject& page = config->WelcomeUITemplate->Make(&Object());
    // The panel was switched off above, so the search has to include inactive objects.
    panelCanvas = page.GetBelow<Canvas>(Include::Inactive);
    OrientationUiComponent = page.Get<ZMAccountUIPanelOrientationComponent>();
    AccountWelcomeUiButtons = page.GetBelow<ZMAccountWelcomeUIButtons>(Include::Inactive);
  }
  // Runs after the template is made, so that panelCanvas and OrientationUiComponent are already
  // set when the base class starts.
  ZMAccountUIPanel::Initialize();
  if (AccountWelcomeUiButtons) {
    AccountWelcomeUiButtons->Initialize(config->btnSkipDefaultColor, config->btnSkipPressedColor);
    OnPanelAndroidBackButtonTapped.Add(this, [this] { AccountWelcomeUiButtons->OnBtnSkipClicked(); });
  }
  CollectCustomButtons();
}

void ZMAccountUIPanelWelcome::ConfigureForLoginType(int loginType,
                                                    std::vector<std::string> supportedThirdPartyLoginProviders) {
  if (AccountWelcomeUiButtons) {
    AccountWelcomeUiButtons->ConfigureButtonsBaseOnLoginType(loginType, supportedThirdPartyLoginProviders);
  }
  if (CustomAccountButtons.empty()) return;
  _loginType = loginType;
  // The list is moved only now, after the usual buttons have read it above.
  _supportedThirdPartyLoginProviders = std::move(supportedThirdPartyLoginProviders);
  PickCustomButtons();
}

void ZMAccountUIPanelWelcome::CollectCustomButtons() {
  CustomAccountButtons.clear();
  for (auto* button : Object().GetAllBelow<ZMAccountWelcomePageCustomButton>(Include::Inactive)) {
    CustomAccountButtons.emplace_back(button);
  }
}

void ZMAccountUIPanelWelcome::SetupCustomButtons() {
  CollectCustomButtons();
  if (!CustomAccountButtons.empty()) PickCustomButtons();
  OnCustomButtonSetup();
}

// Email picks the skip, login and sign-up buttons and stops there. Any other type picks the skip
// button and the combined login and sign-up button, then one for each known provider: {"Huawei"}
// adds just CustomHuaweiButton, and an unknown ID adds nothing.
void ZMAccountUIPanelWelcome::PickCustomButtons() {
  Pick<ZMAccountWelcomePageCustomSkipButton>(CustomSkipButton);
  if (_loginType == ZMAccountData::Email) {
    Pick<ZMAccountWelcomePageCustomLoginButton>(CustomLoginButton);
    Pick<ZMAccountWelcomePageCustomSignUpButton>(CustomSignUpButton);
    return;
  }
  Pick<ZMAccountWelcomePageCustomLoginSignUpButton>(CustomLoginSignUpButton);
  for (const std::string& id : _supportedThirdPartyLoginProviders) {
    if (id == "Huawei") Pick<ZMAccountWelcomePageCustomHuaweiButton>(CustomHuaweiButton);
    if (id == "Xiaomi") Pick<ZMAccountWelcomePageCustomXiaomiButton>(CustomXiaomiButton);
  }
}

// The dynamic_cast also accepts classes derived from Role. If no button matches, this logs the
// role and leaves the target untouched. Picking the same button again is harmless, because its
// Initialize subscribes only once.
template <class Role>
void ZMAccountUIPanelWelcome::Pick(Ref<ZMAccountWelcomePageCustomButton>& into) {
  const auto found = std::ranges::find_if(
      CustomAccountButtons, [](const auto& button) { return dynamic_cast<const Role*>(button.Get()) != nullptr; });
  if (found == CustomAccountButtons.end()) {
    return ZMAccountLogger::Log(kClassName, std::string(ShortName(TypeName<Role>())) +
                                                " was not find or implemented in custom welcome page UI");
  }
  into = *found;
  into->Initialize();
}

}  // namespace ZM::Account
