#include "account/panels/ZMAccountUIPanelAccountSettingsProfileCard.h"

#include "account/ZMAccountMessages.h"
#include "common/text/TextTools.h"

#include <fmt/format.h>

namespace ZM::Account {

using M = ZMAccountMessages;

void ZMAccountUIPanelAccountSettingsProfileCard::Initialize() {
  editProfileButton->onClick.Add(this, [this] { OnProfileSelectedForEditing(profileId); });
  selectButton->onClick.Add(this, [this] { OnProfileClicked(profileId); });
  ShowDefaultVisuals();
}

void ZMAccountUIPanelAccountSettingsProfileCard::SetDetails(std::int64_t kidId, const std::string& name, int age,
                                                            const std::string& gender) {
  profileId = kidId;
  kidIDText->SetText(fmt::format("{} {}", M::GetLocalizedMessage(M::ID), kidId));
  if (!Inkleaf::IsBlank(name)) nameText->SetText(name);
  ageText->SetText(fmt::format("{} {}", M::GetLocalizedMessage(M::Age), age));
  boyIcon->SetActive(gender == "M");
  girlIcon->SetActive(gender == "F");
  sprout->SetActive(gender != "M" && gender != "F");
}

void ZMAccountUIPanelAccountSettingsProfileCard::MarkAsSelected(bool showIndicator) { Show(true, showIndicator); }
void ZMAccountUIPanelAccountSettingsProfileCard::ShowDefaultVisuals() { Show(false, false); }

void ZMAccountUIPanelAccountSettingsProfileCard::Show(bool isSelected, bool hasIndicator) {
  editProfileButton->Object().SetActive(isSelected);
  selectButton->SetInteractable(!isSelected);
  selectedIndicator->SetActive(hasIndicator);
}

}  // namespace ZM::Account
