#pragma once

#include "engine/ui/Text.h"
#include "engine/window/WindowEvent.h"
#include "ui-services/lock/ZMParentsLockBase.h"

namespace Inkleaf {

/// The input of a year with four digits.
class ZMParentsLockYearOfBirthNumInput : public engine::Component {
 public:
  static constexpr std::size_t COUNT = 4;
  static constexpr int MIN_PARENT_AGE = 14, MAX_PARENT_AGE = 100;

  struct Result {
    bool IsFull = false;     // all digits were entered
    bool IsCorrect = false;  // somebody born then is a grown-up
  };

  std::vector<engine::Ref<engine::Text>> numTexts;  // one for each digit

  bool IsEmpty() const { return digits.empty(); }
  void Clear();
  Result AddNumber(int digit);
  void DeleteNumber();
  bool CheckResult() const;

 private:
  void Show();
  std::vector<int> digits;  // never log, store or send these
};
ENGINE_DESCRIBE(ZMParentsLockYearOfBirthNumInput, (engine::Component), (numTexts))

/// Asks for the year of birth.
class ZMParentsLockYearOfBirthParentsLock : public ZMParentsLockBase {
 public:
  ZMParentsLockYearOfBirthParentsLock() : ZMParentsLockBase(ZMParentsLockAnalytics::Global) {}

  engine::Ref<ZMParentsLockYearOfBirthNumInput> numInput;
  engine::Ref<engine::Button> deleteKey;

  void AddNumber(int digit);
  void DeleteNumber();

 private:
  void HandleOnShow() override;
  void HandleOnPressAndroidBackButton() override;
  void HandleKeyboard(const engine::WindowEvent& event);
  void CheckResult(ZMParentsLockYearOfBirthNumInput::Result result);

  int wrongYearsLeft = 5;
};
ENGINE_DESCRIBE(ZMParentsLockYearOfBirthParentsLock, (ZMParentsLockBase), (numInput, deleteKey))

}  // namespace Inkleaf
