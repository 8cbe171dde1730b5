#pragma once

#include "account/panels/ZMAccountUIPanel.h"

namespace ZM::Account {

/// A child's age, which can be typed, too, with a button on either side.
class ZMAccountUIPanelProfileAgeComponet : public engine::Component {
 public:
  static constexpr int MaxAge = 99, MinAge = 0;  // for the buttons

  engine::Ref<engine::InputField> ageText;
  engine::Ref<engine::Button> buttonPlus, buttonMinus;

  void SetAge(int value);
  int GetAge() const { return age; }

  void OnCreated() override;

 private:
  void HandleTyped(const std::string& typed);

  int age = 0;
};
ENGINE_DESCRIBE(ZMAccountUIPanelProfileAgeComponet, (engine::Component), (ageText, buttonPlus, buttonMinus))

/// Boy, girl or neither: a second tap takes the choice back.
class ZMAccountUIPanelProfileGenderComponet : public engine::Component {
 public:
  engine::Color selectedColor, deselectedColor;
  engine::Ref<engine::Button> buttonBoy, buttonGirl;

  void SetGender(const std::string& code);  // "M", "F" or "N"
  const std::string& GetGenderType() const { return genderType; }
  bool CanDeselectGender(const std::string& code) const { return genderType == code; }

  void OnCreated() override;

 private:
  std::string genderType = "N";
};
ENGINE_DESCRIBE(ZMAccountUIPanelProfileGenderComponet, (engine::Component),
                (selectedColor, deselectedColor, buttonBoy, buttonGirl))

class ZMAccountUIPanelProfileOrientationComponent : public ZMAccountUIPanelOrientationComponent {
 public:
  engine::Ref<engine::Button> BtnFinish;
  engine::Ref<ZMAccountUIInputFieldControllerProfileName> InputField_Nickname;
  engine::Ref<ZMAccountUIPanelProfileAgeComponet> ProfileAgeComponet;
  engine::Ref<ZMAccountUIPanelProfileGenderComponet> ProfileGenderComponet;
};
ENGINE_DESCRIBE(ZMAccountUIPanelProfileOrientationComponent, (ZMAccountUIPanelOrientationComponent),
                (BtnFinish, InputField_Nickname, ProfileAgeComponet, ProfileGenderComponet))

/// A child's nickname, age and gender.
class ZMAccountUIPanelProfile : public ZMAccountUIPanel {
 public:
  engine::Event<> OnBtnContinueClicked;
  engine::Event<> OnBtnSkipClicked;  // for layouts with such a button

  void Initialize() override;
  void SetDefaultUIData(const std::string& name, int age, const std::string& gender);
  std::string GetInputName() const { return Page().InputField_Nickname->GetText(); }
  int GetInputAge() const { return Page().ProfileAgeComponet->GetAge(); }
  const std::string& GetInputGender() const { return Page().ProfileGenderComponet->GetGenderType(); }

 protected:
  void HandleOnPanelOpened() override;
  /// If the name is left empty, the child keeps its name.
  bool IsInputValid() const override;

 private:
  ZMAccountUIPanelProfileOrientationComponent& Page() const {
    return Layout<ZMAccountUIPanelProfileOrientationComponent>();
  }

  bool hasName = false;  // before anything is typed
};
ENGINE_DESCRIBE(ZMAccountUIPanelProfile, (ZMAccountUIPanel), ())

}  // namespace ZM::Account
