#pragma once

#include "engine/fields/WiredEvent.h"
#include "engine/run/BackKey.h"
#include "engine/ui/Control.h"
#include "engine/ui/Text.h"
#include "engine/window/WindowEvent.h"

#include <string>
#include <vector>

namespace engine {

/// Which characters a field accepts, and how it is shown. A Phone may begin with a plus, and a Name has letters of any
/// script with what stands between them: blanks, hyphens, apostrophes and dots.
enum class InputType { Standard, Number, Decimal, Alphanumeric, Name, Email, Password, Pin, Phone };
ENGINE_DESCRIBE_ENUM(InputType, Standard, Number, Decimal, Alphanumeric, Name, Email, Password, Pin, Phone)

/// A line that a grown-up types into. `label` shows the text and `placeholder` what belongs there while it is
/// empty. Places in the text count characters. The keys are those of any desktop: Tab goes to the next field of its
/// canvas, Control moves by words, and two clicks select one.
class InputField : public Control, public TakesDrags, public ShownText {
 public:
  std::string text;
  InputType type = InputType::Standard;
  int limit = 0;  // in characters; 0: no limit
  Color caretColor, selectionColor;
  bool selectsAll = false;  // when it gets the focus
  Ref<engine::Text> label;
  Ref<SceneObject> placeholder;
  bool placeholderInFocus = true;              // false: it disappears as soon as the field has the focus
  WiredEvent<const std::string&> onChanged;    // only when the text really changes
  WiredEvent<const std::string&> onEnded;      // the field loses the focus
  WiredEvent<const std::string&> onSubmitted;  // return was pressed
  WiredEvent<> onFocused;
  Event<> onRefused;  // letters were typed or pasted that the type doesn't allow

  const std::string& Text() const { return text; }
  void SetText(const std::string& value);
  void SetTextQuietly(const std::string& value);
  void SetType(InputType value);

  /// The field with the keyboard focus; null if there is none.
  static InputField* Focused();
  /// All usable fields below an object, line by line from the left.
  static std::vector<InputField*> InReadingOrder(const SceneObject& below);
  /// The usable field after this one, or before it. Null at the end, or if this one can't be used any more.
  InputField* NextField(const SceneObject& below, bool back = false) const;
  bool IsFocused() const { return Focused() == this; }
  void Focus();
  void Unfocus();
  void Submit() override { Focus(); }

  int Caret() const { return caret; }
  void SetCaret(int position);
  /// Selects from one position to another; the caret is at the second one.
  void Select(int from, int to);
  std::string Selected() const;

  std::string TextOnScreen() const override { return text; }

  void OnClicked(const Pointer& pointer) override;
  void OnPressed(const Pointer& pointer) override;
  void OnDragged(const Pointer& pointer) override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override;

 protected:
  bool IsSelected() const override { return IsFocused(); }
  /// Whether a tap outside ends the edit.
  virtual bool LeavesByTap() const { return true; }

 private:
  friend class CaretMark;
  void Hear(const WindowEvent& event);
  void HearKey(const WindowEvent& event);
  void FocusNext(bool back) const;
  /// From now on the back key ends the edit. Until something is typed, the page handles it.
  void TakeBackKey();
  void Type(std::string_view typed);
  void Erase(int from, int to);
  void MoveCaret(int to, bool selecting);
  /// The end of the word at a position: to the right with a `step` of 1, to the left with -1.
  int WordEnd(int from, int step) const;
  char32_t Plain(char32_t typed) const;
  bool Allows(char32_t character, int at) const;
  std::string Allowed(std::string_view value, int at, int room) const;
  /// The shown text, including an input method's unfinished input.
  std::string Shown() const;
  int CaretAt(const Pointer& pointer) const;
  void Refresh();

  int caret = 0, anchor = 0;  // of the selection
  std::string composing;
  int composingCaret = 0;
  int edits = 0;  // how often it got the focus
  double pressedAt = -1, focusedAt = 0;
  Ref<BackKey> backKey;  // created at the first change
  double blinkSince = 0;
  std::string shownText;
};
ENGINE_DESCRIBE(InputField, (Control, ShownText),
                (text, type, limit, caretColor, selectionColor, selectsAll, label, placeholder, placeholderInFocus,
                 onChanged, onEnded, onSubmitted, onFocused, SetText, Focus, Unfocus))

}  // namespace engine
