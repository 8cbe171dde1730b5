#pragma once

#include "account/widgets/ZMAccountDialCodes.h"
#include "account/widgets/ZMAccountUIInputFieldNumberValidation.h"
#include "engine/ui/Canvas.h"

#include <vector>

namespace ZM::Account {

/// One entry of a form, on its frame, with the fields below it: a number with its dial code, a password, a code. The
/// panel's base initialises it, and listens while the panel is open.
class ZMAccountUIInputFieldController : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> inputFieldFocusedOverlay;
  engine::Ref<engine::SceneObject> wrong;  // visible from an answer that rejects the entry until it is changed
  engine::Ref<ZMAccountUIInputField> mainInputField;  // default: the first one

  // Keeps what is typed above the keyboard of a phone: the container rises by the keyboard's height, or until the named
  // field stands at three quarters of the screen and so many percent more.
  bool moveUpOnSelect = false;
  float moveUpPercentOffcet = 0;
  engine::Ref<engine::Rectangle> moveUpContainer, moveUpInputField;

  engine::Event<> OnInputChanged;
  engine::Event<> OnInputValidChanged;  // only when IsInputValid really changes
  engine::Event<> OnEndEdit;

  virtual void Initialize(engine::Canvas& canvas);
  virtual void RegisterCallbacks();
  virtual void Dispose();

  virtual void SetText(const std::string& text) { mainInputField->SetText(text); }
  virtual void SetContentType(engine::InputType type) { mainInputField->SetContentType(type); }
  /// Returns the texts of all its fields, joined.
  virtual std::string GetText() const;
  bool HasTextInputted() const;
  void ClearAllText();
  virtual bool IsInputValid() const { return HasTextInputted(); }
  /// The message for an entry that was left like this, in English; null if nothing is wrong with it.
  virtual const char* Complaint() const { return nullptr; }
  void ToggleWrong(bool isWrong);

  void OnLateFrame() override;

 private:
  void InputFieldOnSelected();
  void InputFieldOnDeselected();
  void HandleOnInputChanged();

  std::vector<engine::Ref<ZMAccountUIInputField>> inputFields;
  engine::Ref<engine::Canvas> panelCanvas;
  bool inputFieldSelected = false;
  bool wasValid = false;
  glm::vec2 containerDefaultPosition{0};
  float focusedObjectPosY = 0;  // in pixels, when it was selected
};
ENGINE_DESCRIBE(ZMAccountUIInputFieldController, (engine::Component),
                (inputFieldFocusedOverlay, wrong, mainInputField, moveUpOnSelect, moveUpPercentOffcet, moveUpContainer,
                 moveUpInputField))

class ZMAccountUIInputFieldControllerEmail : public ZMAccountUIInputFieldController {
 public:
  bool IsEmailInputValid() const;
  bool IsInputValid() const override { return IsEmailInputValid(); }
  const char* Complaint() const override;
};
ENGINE_DESCRIBE(ZMAccountUIInputFieldControllerEmail, (ZMAccountUIInputFieldController), ())

/// An entry that is valid from a minimum length on.
class ZMAccountUIInputFieldControllerLengthValidation : public ZMAccountUIInputFieldController {
 public:
  int minValidLength = 1;
  engine::Ref<ZMAccountUIInputField> inputFieldChangedListener;  // the field whose length counts; default: the main one

  bool IsInputValid() const override;
};
ENGINE_DESCRIBE(ZMAccountUIInputFieldControllerLengthValidation, (ZMAccountUIInputFieldController),
                (minValidLength, inputFieldChangedListener))

class ZMAccountUIInputFieldControllerMobileNumber : public ZMAccountUIInputFieldControllerLengthValidation {
 public:
  engine::Ref<ZMAccountUIInputField> dialCodeText, mobileNumberText;

  // The parts of the number, without a dial code that was typed twice: see ZMAccountDialCodes::Read. The field shows
  // the cleaned number when it loses the focus.
  std::string DialCode() const { return Number().dialCode; }
  std::string MobileNumber() const { return Number().number; }
  std::string GetText() const override { return "+" + DialCode() + MobileNumber(); }
  void SetText(const std::string& text) override { Show(ZMAccountDialCodes::Read(DialCode(), text)); }
  bool IsInputValid() const override;
  const char* Complaint() const override;
  void RegisterCallbacks() override;

 private:
  DialledNumber Number() const;
  void Show(const DialledNumber& number);

  DialledNumber shown;
};
ENGINE_DESCRIBE(ZMAccountUIInputFieldControllerMobileNumber, (ZMAccountUIInputFieldControllerLengthValidation),
                (dialCodeText, mobileNumberText))

/// A code in boxes.
class ZMAccountUIInputFieldControllerNumberValidation : public ZMAccountUIInputFieldController {
 public:
  engine::Ref<ZMAccountUIInputFieldNumberValidation> numberValidationInputField;

  engine::Event<const std::string&>& OnValidationCodeFilled() { return numberValidationInputField->OnInputFieldFilled; }
  bool IsAllInputFieldsFilled() const { return numberValidationInputField->IsAllInputFieldFieldFilled(); }
  bool IsInputValid() const override { return IsAllInputFieldsFilled(); }
};
ENGINE_DESCRIBE(ZMAccountUIInputFieldControllerNumberValidation, (ZMAccountUIInputFieldController),
                (numberValidationInputField))

/// A name has at least one letter that can be seen.
class ZMAccountUIInputFieldControllerProfileName : public ZMAccountUIInputFieldController {
 public:
  static bool IsName(std::string_view text);
  bool IsInputValid() const override { return IsName(GetText()); }
};
ENGINE_DESCRIBE(ZMAccountUIInputFieldControllerProfileName, (ZMAccountUIInputFieldController), ())

/// How much of the screen a phone's keyboard covers, in pixels. 0 on a desktop.
struct ZMAccountUIInputFieldKeyboardListener {
  static float GetKeyboardHeight();
  static void SetKeyboardHeight(float height);
  static engine::Event<>& OnKeyboardHidden();
};

}  // namespace ZM::Account
