#pragma once

#include "engine/stage/Graphic.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Toggle.h"

#include <functional>
#include <vector>

namespace ZM::Account {

/// Objects that may be tapped while a field is edited. Any other tap ends the edit.
struct InputFieldSelectableFocusConfig {
  engine::Ref<engine::SceneObject> selectable;
  bool keepFocusOnInputField = false;
};
ENGINE_DESCRIBE(InputFieldSelectableFocusConfig, (), (selectable, keepFocusOnInputField))

/// For an InputField on the same object, on the account's pages: shows that the field is in use, and cleans the typed
/// text. The controller on a parent object combines the fields of one entry.
class ZMAccountUIInputField : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> selectedVisualObject;  // shown while the field has the focus or a text
  std::vector<InputFieldSelectableFocusConfig> inputFieldButtonFocusConfig;

  engine::Event<> OnSelected, OnDeselected;
  engine::Event<const std::string&> OnInputFieldValueChanged;

  virtual void Initialize();
  virtual void ClearText() { SetText(""); }
  virtual void SetText(const std::string& text);
  void SetContentType(engine::InputType type) { InputField().SetType(type); }
  const std::string& GetInputFieldText() const { return InputField().Text(); }
  engine::InputField& InputField() const { return Object().Need<engine::InputField>(); }

 protected:
  /// Raised when the text or the focus changes.
  virtual void ShowUse(bool isInUse);
  virtual void HandleOnInputFieldValueChanged(const std::string& /*inputValue*/) {}
  virtual void HandleOnEndEdit(const std::string& inputValue);
  /// Removes all other characters from the text. The caret stays between the same remaining characters.
  void KeepOnly(const std::function<bool(char32_t)>& isKept);

 private:
  void ShowUse();
  void HandleOnValueChanged(const std::string& inputValue);
  void OnEndEdit(const std::string& inputValue);
  bool IsFocusKept() const;
};
ENGINE_DESCRIBE(ZMAccountUIInputField, (engine::Component), (selectedVisualObject, inputFieldButtonFocusConfig))

/// A field whose label is inside it until it is used.
class ZMAccountUIInputFieldDynamicTitle : public ZMAccountUIInputField {
 public:
  engine::Ref<engine::Graphic> imageToChangeColor;
  engine::Color selectedColor, unselectedColor;
  std::vector<engine::Ref<engine::SceneObject>> objectsToToggleOnSelect;  // visible until then
  bool cleanSpecialCharacters = false;                                    // only letters and digits stay

 protected:
  void ShowUse(bool isInUse) override;
  void HandleOnInputFieldValueChanged(const std::string& inputValue) override;
};
ENGINE_DESCRIBE(ZMAccountUIInputFieldDynamicTitle, (ZMAccountUIInputField),
                (imageToChangeColor, selectedColor, unselectedColor, objectsToToggleOnSelect, cleanSpecialCharacters))

/// A country's dial code, with a plus in front. If it is left empty, the previous code returns.
class ZMAccountUIInputFieldDialCode : public ZMAccountUIInputFieldDynamicTitle {
 public:
  engine::Ref<engine::Graphic> plusText;
  engine::Color plusTextSelectedColor;

  void Initialize() override;

 protected:
  void ShowUse(bool isInUse) override;
  void HandleOnInputFieldValueChanged(const std::string& inputValue) override;
  void HandleOnEndEdit(const std::string& inputValue) override;

 private:
  std::string last;
  engine::Color plusTextDefaultColor;
};
ENGINE_DESCRIBE(ZMAccountUIInputFieldDialCode, (ZMAccountUIInputFieldDynamicTitle), (plusText, plusTextSelectedColor))

/// A password, which is hidden while the toggle is on.
class ZMAccountUIInputFieldPassword : public ZMAccountUIInputFieldDynamicTitle {
 public:
  engine::Ref<engine::Toggle> showPasswordInputToggle;

  void Initialize() override;

 protected:
  void HandleOnInputFieldValueChanged(const std::string& inputValue) override;
  void HandleOnEndEdit(const std::string&) override {}  // any character may be part of a password
};
ENGINE_DESCRIBE(ZMAccountUIInputFieldPassword, (ZMAccountUIInputFieldDynamicTitle), (showPasswordInputToggle))

/// A plain version, for code that only needs the events.
class ZMAccountUIInputFieldValueChangedListener : public ZMAccountUIInputField {};
ENGINE_DESCRIBE(ZMAccountUIInputFieldValueChangedListener, (ZMAccountUIInputField), ())

}  // namespace ZM::Account
