#include "account/panels/ZMAccountUIPanelAccountSettings.h"

#include "account/ZMAccountLogger.h"
#include "account/ZMAccountMessages.h"
#include "common/text/TextTools.h"

#include <algorithm>

using namespace engine;

namespace ZM::Account {

void ZMAccountUIPanelAccountSettingsInfoGroup::SetInfoText(const std::string& text) {
  infoText->SetText(Inkleaf::IsBlank(text) ? "" : ZMAccountMessages::GetLocalizedMessage(text));
}

void ZMAccountUIPanelAccountSettings::Initialize() {
  ZMAccountUIPanel::Initialize();
  RaiseOnClick(*Page().BtnLogout, OnBtnLogoutClicked);
  RaiseOnClick(*Page().BtnEditAccount, OnBtnEditAccountClicked);
  RaiseOnClick(*Page().BtnAddProfile, OnBtnAddProfileClicked);
}

void ZMAccountUIPanelAccountSettings::SetAccountFlowTypeAndInfo(ZMAccountData::LoginTypes, const std::string&) {
  for (const auto& group : {Page().EmailInfoGroup, Page().PhoneNumberInfoGroup}) {
    if (group) group->Object().SetActive(false);
  }
  ZMAccountLogger::Log("ZMAccountUIPanelAccountSettings", "Don't show  Email and phone number InfoGroup now!");
}

void ZMAccountUIPanelAccountSettings::CreateProfileCards(const std::vector<KidProfileData>& kidProfiles, bool) {
  for (const auto& [id, card] : std::exchange(profileCardsDict, {})) card->Object().Destroy();
  SceneObject& content = Page().ProfilesScrollRect->content->Object();
  for (const KidProfileData& kid : kidProfiles) {
    SceneObject& made = Page().ProfileCardTemplate->Make(&content);
    made.SetSiblingIndex(content.Children().size() - 2);  // the button that adds one stays last
    Translate(made);
    auto& card = made.Need<ZMAccountUIPanelAccountSettingsProfileCard>();
    card.Initialize();
    card.SetDetails(kid.id, kid.name, kid.age, kid.gender);
    card.OnProfileSelectedForEditing.Add(this, [this](std::int64_t id) { OnBtnProfileEditClicked(id); });
    card.OnProfileClicked.Add(this, [this](std::int64_t id) { OnProfileSelected(id); });
    profileCardsDict[kid.id] = &card;
  }
  constexpr std::size_t kRowsInView = 3;
  const std::size_t rows = kidProfiles.size() + Page().BtnAddProfile->Object().IsActive();
  Page().ProfilesScrollRect->verticalBar->Object().SetActive(rows > kRowsInView);
}

void ZMAccountUIPanelAccountSettings::SetSelectedProfile(std::int64_t kidId) {
  if (selectedProfileCard) selectedProfileCard->ShowDefaultVisuals();
  const auto found = profileCardsDict.find(kidId);
  selectedProfileCard = found == profileCardsDict.end() ? nullptr : found->second;
  if (selectedProfileCard) selectedProfileCard->MarkAsSelected(true);
}

void ZMAccountUIPanelAccountSettings::CenterSelectedProfile() {
  Page().ProfilesScrollRect->SetPosition({0, 1});
  if (!selectedProfileCard) return;
  selectedProfileCard->Object().SetSiblingIndex(std::min(SelectedProfileIndex, profileCardsDict.size() - 1));
}

}  // namespace ZM::Account
