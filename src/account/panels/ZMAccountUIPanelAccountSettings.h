#pragma once

#include "account/family/ZMAccountData.h"
#include "account/panels/ZMAccountUIPanel.h"
#include "account/panels/ZMAccountUIPanelAccountSettingsProfileCard.h"
#include "engine/assets/Template.h"
#include "engine/ui/ScrollView.h"

#include <map>

namespace ZM::Account {

class ZMAccountUIPanelAccountSettingsInfoGroup : public engine::Component {
 public:
  engine::Ref<engine::Text> infoText;

  void SetInfoText(const std::string& text);
};
ENGINE_DESCRIBE(ZMAccountUIPanelAccountSettingsInfoGroup, (engine::Component), (infoText))

class ZMAccountUIPanelAccountSettingsOrientationComponent : public ZMAccountUIPanelOrientationComponent {
 public:
  engine::Asset<engine::Template> ProfileCardTemplate;
  engine::Ref<engine::ScrollView> ProfilesScrollRect;
  engine::Ref<engine::Button> BtnLogout, BtnEditAccount, BtnAddProfile;
  engine::Ref<ZMAccountUIPanelAccountSettingsInfoGroup> AccoutInfoGroup;
  engine::Ref<ZMAccountUIPanelAccountSettingsInfoGroup> EmailInfoGroup, PhoneNumberInfoGroup;  // of older layouts
};
ENGINE_DESCRIBE(ZMAccountUIPanelAccountSettingsOrientationComponent, (ZMAccountUIPanelOrientationComponent),
                (ProfileCardTemplate, ProfilesScrollRect, BtnLogout, BtnEditAccount, BtnAddProfile, AccoutInfoGroup,
                 EmailInfoGroup, PhoneNumberInfoGroup))

/// The family's page: a card for each child, and the buttons for the account.
class ZMAccountUIPanelAccountSettings : public ZMAccountUIPanel {
 public:
  engine::Event<> OnBtnLogoutClicked, OnBtnEditAccountClicked, OnBtnAddProfileClicked;
  engine::Event<std::int64_t> OnBtnProfileEditClicked, OnProfileSelected;  // the child's id

  void Initialize() override;
  void EnableGlobalAccountButtons() { Page().BtnEditAccount->Object().SetActive(true); }
  void ToggleAddProfileButton(bool isShown) { Page().BtnAddProfile->Object().SetActive(isShown); }
  void SetAccountRegisteredInfoText(const std::string& identifier) { Page().AccoutInfoGroup->SetInfoText(identifier); }
  /// Hides the groups for the address and the number: the registered one of them is shown already.
  void SetAccountFlowTypeAndInfo(ZMAccountData::LoginTypes loginType, const std::string& info);
  /// Replaces the current cards.
  void CreateProfileCards(const std::vector<KidProfileData>& kidProfiles, bool useFakeAge);
  void SetSelectedProfile(std::int64_t kidId);
  /// Moves the chosen child near the beginning, and scrolls there.
  void CenterSelectedProfile();

 private:
  static constexpr std::size_t SelectedProfileIndex = 1;

  ZMAccountUIPanelAccountSettingsOrientationComponent& Page() const {
    return Layout<ZMAccountUIPanelAccountSettingsOrientationComponent>();
  }

  std::map<std::int64_t, engine::Ref<ZMAccountUIPanelAccountSettingsProfileCard>> profileCardsDict;
  engine::Ref<ZMAccountUIPanelAccountSettingsProfileCard> selectedProfileCard;
};
ENGINE_DESCRIBE(ZMAccountUIPanelAccountSettings, (ZMAccountUIPanel), ())

}  // namespace ZM::Account
