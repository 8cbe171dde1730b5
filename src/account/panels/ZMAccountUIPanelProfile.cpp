/*
 * Runs a form for a child's nickname, age and gender. The age and gender widgets each hold their
 * own value, and the panel's getters read it back from them. SetDefaultUIData fills the form and
 * also notes whether there was a name to begin with, which later decides whether a blank name
 * field may pass.
 */
#include "account/panels/ZMAccountUIPanelProfile.h"

#include "common/text/TextTools.h"

using namespace engine;

namespace ZM::Account {

void ZMAccountUIPanelProfileAgeComponet::OnCreated() {
  buttonPlus->onClick.Add(this, [this] {
    if (age < MaxAge) SetAge(age + 1);
  });
  buttonMinus->onClick.Add(this, [this] {
    if (age > MinAge) SetAge(age - 1);
  });
  ageText->onChanged.Add(this, &ZMAccountUIPanelProfileAgeComponet::HandleTyped);
  ageText->onEnded.Add(this, [this](const std::string&) { SetAge(age); });  // it may have been left empty
}

void ZMAccountUIPanelProfileAgeComponet::HandleTyped(const std::string& typed) {
  // The field's text is left alone while someone types. Input that isn't a number, or is below
  // MinAge, keeps the last good age, and onEnded then writes that back: clearing a 7 leaves age at
  // 7, and the field shows 7 again.
  if (const auto typedAge = Inkleaf::ReadInteger(typed); typedAge && *typedAge >= MinAge) age = *typedAge;
}

void ZMAccountUIPanelProfileAgeComponet::SetAge(int value) {
  age = value;
  ageText->SetTextQuietly(std::to_string(age));
}

void ZMAccountUIPanelProfileGenderComponet::OnCreated() {
  const auto choose = [this](const char* code) {
    // With "M" stored, a tap on buttonBoy sets "N" and a tap on buttonGirl sets "F". The
    // comparison happens at the tap, so it sees the current choice.
    return [this, code] { SetGender(CanDeselectGender(code) ? "N" : code); };
  };
  buttonBoy->onClick.Add(this, choose("M"));
  buttonGirl->onClick.Add(this, choose("F"));
}

void ZMAccountUIPanelProfileGenderComponet::SetGender(const std::string& code) {
  genderType = code;
  buttonBoy->Object().Need<Graphic>().SetTint(code == "M" ? selectedColor : deselectedColor);
  buttonGirl->Object().Need<Graphic>().SetTint(code == "F" ? selectedColor : deselectedColor);
}

void ZMAccountUIPanelProfile::Initialize() {
  ZMAccountUIPanel::Initialize();
  SetMainButton(*Page().BtnFinish, [this] { OnBtnContinueClicked(); });
}

// The typed name replaces the default name that a new family's child has.
void ZMAccountUIPanelProfile::HandleOnPanelOpened() {
  Page().InputField_Nickname->mainInputField->InputField().Focus();
}

bool ZMAccountUIPanelProfile::IsInputValid() const {
  // hasName comes from SetDefaultUIData and not from the field, so clearing the field doesn't
  // change it.
  return Page().InputField_Nickname->IsInputValid() || (hasName && Inkleaf::IsBlank(GetInputName()));
}

void ZMAccountUIPanelProfile::SetDefaultUIData(const std::string& name, int age, const std::string& gender) {
  hasName = ZMAccountUIInputFieldControllerProfileName::IsName(name);
  Page().InputField_Nickname->SetText(name);
  Page().ProfileAgeComponet->SetAge(age);
  Page().ProfileGenderComponet->SetGender(gender);
}

}  // namespace ZM::Account
