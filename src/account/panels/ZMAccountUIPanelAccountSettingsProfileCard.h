#pragma once

#include "account/family/ZMAccountUserData.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

namespace ZM::Account {

/// A child of the family. A tap lets it play; the one who plays can be edited.
class ZMAccountUIPanelAccountSettingsProfileCard : public engine::Component {
 public:
  engine::Ref<engine::Text> nameText, ageText, kidIDText;
  engine::Ref<engine::Button> editProfileButton, selectButton;
  engine::Ref<engine::SceneObject> selectedIndicator, boyIcon, girlIcon;
  engine::Ref<engine::SceneObject> sprout;  // shown if the child is neither a boy nor a girl

  engine::Event<std::int64_t> OnProfileSelectedForEditing, OnProfileClicked;

  void Initialize();
  void SetDetails(std::int64_t kidId, const std::string& name, int age, const std::string& gender);
  void MarkAsSelected(bool showIndicator);
  void ShowDefaultVisuals();

 private:
  void Show(bool isSelected, bool hasIndicator);

  std::int64_t profileId = 0;
};
ENGINE_DESCRIBE(ZMAccountUIPanelAccountSettingsProfileCard, (engine::Component),
                (nameText, ageText, kidIDText, editProfileButton, selectButton, selectedIndicator, boyIcon, girlIcon,
                 sprout))

}  // namespace ZM::Account
