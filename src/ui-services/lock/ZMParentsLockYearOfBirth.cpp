/*
 * Asks for a year of birth and passes the lock if the age fits. Taps on the key pad and key
 * presses of the window both end in AddNumber, which stores the digit in the input and gives the
 * result to CheckResult. Nothing is decided until four digits are there. Then the lock closes as
 * passed, or an animation plays and the input is cleared for another try.
 */
#include "ui-services/lock/ZMParentsLockYearOfBirth.h"

#include "engine/run/WallClock.h"
#include "engine/window/WindowEvents.h"
#include "ui-services/lock/ZMParentsLockChinaHard.h"

#include <ctime>

namespace Inkleaf {
namespace {

int CurrentYear() {
  const std::time_t now = engine::WallClock::Moment::clock::to_time_t(engine::WallClock::Now());
  std::tm local{};
  localtime_r(&now, &local);
  return local.tm_year + 1900;
}

}  // namespace

void ZMParentsLockYearOfBirthNumInput::Clear() {
  digits.clear();
  Show();
}

ZMParentsLockYearOfBirthNumInput::Result ZMParentsLockYearOfBirthNumInput::AddNumber(int digit) {
  // A digit after the fourth is dropped, but the result still says that the input is full.
  if (digits.size() < COUNT) digits.push_back(digit);
  Show();
  return {digits.size() == COUNT, CheckResult()};
}

void ZMParentsLockYearOfBirthNumInput::DeleteNumber() {
  if (!digits.empty()) digits.pop_back();
  Show();
}

void ZMParentsLockYearOfBirthNumInput::Show() {
  for (std::size_t i = 0; i < numTexts.size(); ++i) {
    numTexts[i]->SetText(i < digits.size() ? std::to_string(digits[i]) : "");
  }
}

bool ZMParentsLockYearOfBirthNumInput::CheckResult() const {
  if (digits.size() < COUNT) return false;
  int year = 0;
  for (const int digit : digits) year = year * 10 + digit;
  // Months are ignored. The digits 1, 9, 8, 5 give 1, 19, 198, 1985. In 2024, the years 1924 (100)
  // to 2010 (14) pass, and 2011 (13) doesn't.
  const int age = CurrentYear() - year;
  return age >= MIN_PARENT_AGE && age <= MAX_PARENT_AGE;
}

void ZMParentsLockYearOfBirthParentsLock::HandleOnShow() {
  ZMParentsLockBase::HandleOnShow();
  numInput->Clear();
  for (auto* key : Object().GetAllBelow<ZMParentsLockChinaHardKeyPad>(engine::Include::Inactive)) {
    key->Button().onClick.Add(this, [this, key] { AddNumber(key->Number); });
  }
  deleteKey->onClick.Add(this, &ZMParentsLockYearOfBirthParentsLock::DeleteNumber);
  engine::WindowEvents::Instance().onEvent.Add(this, &ZMParentsLockYearOfBirthParentsLock::HandleKeyboard);
}

void ZMParentsLockYearOfBirthParentsLock::HandleKeyboard(const engine::WindowEvent& event) {
  if (event.kind != engine::WindowEvent::Kind::KeyDown || !CanBeUsed()) return;
  if (event.key == "Backspace") DeleteNumber();
  const std::string_view name(event.key);  // "7" or "Keypad 7"
  // "Keypad 7" is cut to "7". Names such as "F7" or "Keypad Enter" are longer than one character
  // after this, so they aren't digits.
  const std::string_view digit = name.substr(name.starts_with("Keypad ") ? 7 : 0);
  if (digit.size() == 1 && digit[0] >= '0' && digit[0] <= '9') AddNumber(digit[0] - '0');
}

void ZMParentsLockYearOfBirthParentsLock::AddNumber(int digit) {
  if (IsInteractable) CheckResult(numInput->AddNumber(digit));
}
void ZMParentsLockYearOfBirthParentsLock::DeleteNumber() {
  if (IsInteractable) numInput->DeleteNumber();
}

void ZMParentsLockYearOfBirthParentsLock::HandleOnPressAndroidBackButton() {
  // The back button first deletes the digits one by one, and closes the lock when none is left.
  if (numInput->IsEmpty()) {
    OnCloseButtonPressed();
  } else {
    DeleteNumber();
  }
}

void ZMParentsLockYearOfBirthParentsLock::CheckResult(ZMParentsLockYearOfBirthNumInput::Result result) {
  if (!result.IsFull) return;
  if (result.IsCorrect) return Close(true);
  // Counts down from 5, so the fifth wrong year gives 0 and closes the lock as not passed when the
  // animation calls back.
  --wrongYearsLeft;
  DoFailedAnimation(Bind(this, [this] { wrongYearsLeft > 0 ? numInput->Clear() : Close(false); }));
}

}  // namespace Inkleaf
