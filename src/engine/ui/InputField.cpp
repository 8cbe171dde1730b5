#include "engine/ui/InputField.h"

#include "engine/base/Utf8.h"
#include "engine/input/TextInput.h"
#include "engine/input/Touches.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CaretMark.h"
#include "engine/ui/Pointers.h"
#include "engine/window/Clipboard.h"
#include "engine/window/WindowEvents.h"

#include <algorithm>
#include <functional>

namespace engine {
namespace {

constexpr double kDoubleClick = 0.4;  // seconds

struct FocusOfAll {
  Ref<InputField> field;
};

bool IsDigit(char32_t c) { return c >= '0' && c <= '9'; }
bool IsLatin(char32_t c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); }

}  // namespace

InputField* InputField::Focused() { return World::IsRunning() ? World::Get().Part<FocusOfAll>().field.Get() : nullptr; }

std::vector<InputField*> InputField::InReadingOrder(const SceneObject& below) {
  std::vector<InputField*> fields = below.GetAllBelow<InputField>();
  std::erase_if(fields, [](const InputField* field) { return !field->IsInteractable(); });
  const auto place = [](const InputField* field) { return Rectangle::Of(*field).WorldBox(); };
  std::ranges::stable_sort(fields, std::greater(), [&](const InputField* field) { return place(field).max.y; });
  for (auto line = fields.begin(); line != fields.end();) {
    const float middle = place(*line).Center().y;
    const auto end =
        std::find_if(line, fields.end(), [&](const InputField* field) { return place(field).max.y < middle; });
    std::ranges::stable_sort(line, end, std::less(), [&](const InputField* field) { return place(field).min.x; });
    line = end;
  }
  return fields;
}

void InputField::SetText(const std::string& value) {
  const std::string old = text;
  SetTextQuietly(value);
  if (text != old) onChanged(text);
}

void InputField::SetTextQuietly(const std::string& value) {
  text = limit > 0 ? std::string(utf8::Part(value, 0, limit)) : value;
  const int length = utf8::Count(text);
  caret = std::min(caret, length), anchor = std::min(anchor, length);
  Refresh();
}

void InputField::SetType(InputType value) {
  type = value;
  Refresh();
}

/// A Chinese input method may type full-width letters and digits, and a Chinese full stop instead of a dot. Persian,
/// Hindi and other keyboards have digits of their own.
char32_t InputField::Plain(char32_t typed) const {
  const char32_t plain = utf8::Narrowed(typed);
  switch (type) {
    case InputType::Standard:
    case InputType::Password: return utf8::IsLetterOrDigit(plain) ? plain : typed;
    case InputType::Name: return plain;
    default:
      if (const int digit = utf8::DigitValue(typed); digit >= 0) return U'0' + digit;
      return typed == U'。' ? U'.' : plain;
  }
}

bool InputField::Allows(char32_t character, int at) const {
  if (character < ' ' || character == 0x7F) return false;
  const bool minus = character == '-' && at == 0 && !text.starts_with('-');
  switch (type) {
    case InputType::Number: return IsDigit(character) || minus;
    case InputType::Decimal:
      return IsDigit(character) || minus || (character == '.' && text.find('.') == std::string::npos);
    case InputType::Pin: return IsDigit(character);
    case InputType::Alphanumeric: return IsDigit(character) || IsLatin(character);
    case InputType::Phone: return IsDigit(character) || (character == '+' && at == 0 && !text.starts_with('+'));
    case InputType::Email: return character > ' ' && character < 0x7F;
    case InputType::Name:
      return utf8::IsLetterOrDigit(character) || utf8::IsMark(character) ||
             std::u32string_view(U" '’‘-‐–.·•・").find(character) != std::u32string_view::npos;
    case InputType::Standard:
    case InputType::Password: return true;
  }
  return true;
}

std::string InputField::Allowed(std::string_view value, int at, int room) const {
  std::string kept;
  for (const char32_t typed : utf8::Characters(value)) {
    if (room <= 0) break;
    const char32_t character = Plain(typed);
    if (!Allows(character, at)) continue;
    utf8::Append(kept, character);
    --room, ++at;
  }
  return kept;
}

void InputField::Type(std::string_view typed) {
  const int from = std::min(caret, anchor), to = std::max(caret, anchor);
  const std::size_t first = utf8::ByteAt(text, from), last = utf8::ByteAt(text, to);
  const std::string selected = text.substr(first, last - first);
  text.erase(first, last - first);
  const int room = limit > 0 ? limit - utf8::Count(text) : std::numeric_limits<int>::max();
  const std::string kept = Allowed(typed, from, room);
  const bool isRefused = std::ranges::any_of(utf8::Characters(typed), [&](char32_t character) {
    return utf8::IsLetterOrDigit(character) && !Allows(Plain(character), from);
  });
  text.insert(first, kept.empty() ? selected : kept);  // if no character is allowed, the selection stays
  if (!kept.empty()) {
    caret = anchor = from + utf8::Count(kept);
    TakeBackKey();
    Refresh();
    onChanged(text);
  }
  if (isRefused) onRefused();
}

void InputField::Erase(int from, int to) {
  if (from > to) std::swap(from, to);
  from = std::max(from, 0);
  const std::size_t first = utf8::ByteAt(text, from), last = utf8::ByteAt(text, to);
  caret = anchor = from;
  if (first == last) return;
  text.erase(first, last - first);
  TakeBackKey();
  Refresh();
  onChanged(text);
}

void InputField::MoveCaret(int to, bool selecting) {
  caret = std::clamp(to, 0, utf8::Count(text));
  if (!selecting) anchor = caret;
  Refresh();
}
int InputField::WordEnd(int from, int step) const {
  const auto isLetter = [this, step](int at) {
    const std::string_view character = utf8::Part(text, step < 0 ? at - 1 : at, 1);
    return !character.empty() && utf8::IsLetterOrDigit(*utf8::Characters(character).begin());
  };
  const int end = step < 0 ? 0 : utf8::Count(text);
  while (from != end && !isLetter(from)) from += step;
  while (from != end && isLetter(from)) from += step;
  return from;
}
void InputField::SetCaret(int position) { MoveCaret(position, false); }
void InputField::Select(int from, int to) {
  anchor = std::clamp(from, 0, utf8::Count(text));
  MoveCaret(to, true);
}
std::string InputField::Selected() const {
  return std::string(utf8::Part(text, std::min(caret, anchor), std::abs(caret - anchor)));
}

void InputField::Focus() {
  if (IsFocused() || !IsInteractable() || !IsRunning()) return;
  if (InputField* other = Focused()) other->Unfocus();
  World::Get().Part<FocusOfAll>().field = this;
  ++edits;
  focusedAt = Time::UnscaledNow();
  Select(selectsAll ? 0 : utf8::Count(text), utf8::Count(text));
  WindowEvents::Instance().onEvent.Add(this, &InputField::Hear);
  const Canvas* canvas = Canvas::Of(Object());
  const Box place = Rectangle::Of(*this).WorldBox();
  TextInput::Begin(canvas ? Box{canvas->ToScreen({place.min, 0}), canvas->ToScreen({place.max, 0})} : place);
  onFocused();
}

void InputField::Unfocus() {
  if (!IsFocused()) return;
  World::Get().Part<FocusOfAll>().field = nullptr;
  WindowEvents::Instance().onEvent.Remove(this, &InputField::Hear);
  TextInput::End();
  if (backKey) backKey->Destroy();
  composing.clear();
  composingCaret = 0;
  anchor = caret;
  Refresh();
  onEnded(text);
}

void InputField::Hear(const WindowEvent& event) {
  switch (event.kind) {
    case WindowEvent::Kind::TextTyped:
      composing.clear();
      composingCaret = 0;
      Type(event.text);
      Refresh();
      break;
    case WindowEvent::Kind::TextComposing:
      if (caret != anchor && !event.text.empty()) Erase(caret, anchor);  // Tab ends an unfinished input, too
      composing = event.text;
      composingCaret = event.caret;
      Refresh();
      break;
    case WindowEvent::Kind::KeyDown:
      if (composing.empty()) HearKey(event);  // otherwise the input method handles the keys
      break;
    default: break;
  }
}

void InputField::TakeBackKey() {
  if (backKey || !IsFocused()) return;
  backKey = &Object().Add<BackKey>([](BackKey& key) { key.layer = BackLayer::Popup; });
  backKey->onPressed.Add(this, &InputField::Unfocus);
}

InputField* InputField::NextField(const SceneObject& below, bool back) const {
  std::vector<InputField*> fields = InReadingOrder(below);
  if (back) std::ranges::reverse(fields);
  auto next = std::ranges::find(fields, this);
  if (next != fields.end()) ++next;
  return next == fields.end() ? nullptr : *next;
}

void InputField::FocusNext(bool back) const {
  const Canvas* canvas = Canvas::Of(Object());
  if (!canvas) return;
  InputField* to = NextField(canvas->Object(), back);
  if (!to) {  // continue at the other end
    const std::vector<InputField*> fields = InReadingOrder(canvas->Object());
    if (fields.empty()) return;
    to = back ? fields.back() : fields.front();
  }
  to->Focus();
  to->Select(0, utf8::Count(to->text));
}

void InputField::HearKey(const WindowEvent& event) {
  const std::string& key = event.key;
  const bool selected = caret != anchor;
  if (event.control) {
    if (key == "Left") MoveCaret(WordEnd(caret, -1), event.shift);
    if (key == "Right") MoveCaret(WordEnd(caret, 1), event.shift);
    if (key == "Backspace") selected ? Erase(caret, anchor) : Erase(WordEnd(caret, -1), caret);
    if (key == "Delete") selected ? Erase(caret, anchor) : Erase(caret, WordEnd(caret, 1));
    if (key == "A") Select(0, utf8::Count(text));
    if ((key == "C" || key == "X") && selected && type != InputType::Password) Clipboard::SetText(Selected());
    if (key == "X" && selected && type != InputType::Password) Erase(caret, anchor);
    if (key == "V") Type(Clipboard::Text());
    return;
  }
  if (key == "Backspace") {
    if (selected) {
      Erase(caret, anchor);
    } else {
      Erase(caret - 1, caret);
    }
  } else if (key == "Delete") {
    if (selected) {
      Erase(caret, anchor);
    } else {
      Erase(caret, caret + 1);
    }
  } else if (key == "Left") {
    MoveCaret(selected && !event.shift ? std::min(caret, anchor) : caret - 1, event.shift);
  } else if (key == "Right") {
    MoveCaret(selected && !event.shift ? std::max(caret, anchor) : caret + 1, event.shift);
  } else if (key == "Home") {
    MoveCaret(0, event.shift);
  } else if (key == "End") {
    MoveCaret(utf8::Count(text), event.shift);
  } else if (key == "Tab") {
    FocusNext(event.shift);
  } else if (key == "Return" || key == "Keypad Enter") {
    const int edit = edits;
    onSubmitted(text);
    if (edit == edits) Unfocus();  // otherwise a handler has focused the field again
  }
}

std::string InputField::Shown() const {
  std::string shown = text;
  if (type == InputType::Password || type == InputType::Pin) {
    shown.clear();
    for (int i = utf8::Count(text); i > 0; --i) shown += "•";
  }
  return shown.insert(utf8::ByteAt(shown, caret), composing);
}

int InputField::CaretAt(const Pointer& pointer) const {
  return label ? label->Layout().CaretAt(pointer.In(Rectangle::Of(*label))) : utf8::Count(text);
}

void InputField::OnPressed(const Pointer& pointer) {
  Control::OnPressed(pointer);
  const double before = std::exchange(pressedAt, Time::UnscaledNow());
  if (!IsFocused()) return;
  // If a suggested text is completely selected from the start, a tap keeps the selection, so that typing replaces it.
  if (selectsAll && before < 0 && std::abs(caret - anchor) == utf8::Count(text)) return;
  SetCaret(CaretAt(pointer));
  if (before >= 0 && pressedAt - before < kDoubleClick) Select(WordEnd(caret, -1), WordEnd(caret, 1));
}
void InputField::OnDragged(const Pointer& pointer) {
  if (IsFocused()) MoveCaret(CaretAt(pointer), true);
}
void InputField::OnClicked(const Pointer& pointer) {
  if (IsFocused()) return;
  Focus();
  focusedAt = -kDoubleClick;  // it isn't a page that has chosen this field
  if (IsFocused() && !selectsAll) SetCaret(CaretAt(pointer));
}

void InputField::Refresh() {
  blinkSince = World::IsRunning() ? Time::UnscaledNow() : 0;
  if (placeholder) {
    placeholder->SetActive(text.empty() && composing.empty() && (placeholderInFocus || !IsFocused()));
  }
  if (!label) return;
  shownText = Shown();
  label->tags = label->wrap = false;
  label->SetText(shownText);

  // A long text scrolls so that the caret stays visible.
  Rectangle& line = Rectangle::Of(*label);
  const Rectangle* view = line.Outer();
  if (!view) return;
  const float room = view->Size().x, length = label->WantedWidth();
  const float at = label->Layout().CaretBox(caret + composingCaret).min.x - line.LocalBox().min.x;
  float shift = line.Offset().x;
  if (at + shift > room) shift = room - at;
  if (at + shift < 0) shift = -at;
  line.SetOffset({length <= room ? 0 : std::clamp(shift, room - length, 0.f), line.Offset().y});
}

void InputField::OnEnabled() {
  Control::OnEnabled();
  if (label && !label->Object().Get<CaretMark>()) {
    label->Object().Add<CaretMark>([this](CaretMark& mark) { mark.field = this; });
  }
  Refresh();
}

void InputField::OnFrame() {
  Control::OnFrame();
  if (Shown() != shownText) Refresh();  // code has changed the text directly
  // The second click of a double click often meets the field of a page that the first one has opened.
  if (!IsFocused() || !LeavesByTap() || Time::UnscaledNow() - focusedAt < kDoubleClick) return;
  for (const Touch& touch : Touches::All()) {
    if (touch.phase != TouchPhase::Began) continue;
    const SceneObject* over = Pointers::At(touch.position);
    if (!over || !over->IsUnder(Object())) return Unfocus();
  }
}

void InputField::OnDisabled() {
  Unfocus();
  Control::OnDisabled();
}

}  // namespace engine
