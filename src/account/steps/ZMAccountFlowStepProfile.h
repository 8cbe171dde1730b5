#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

class ZMAccountUIPanelProfile;

/// A child's name, age and gender.
class ZMAccountFlowStepProfile : public ZMAccountFlowStep {
 public:
  enum class Status { BtnCloseClicked = 0, Finished = 1, AccountBinding = 2, ProfileLimitReached = 3, Suspended = 4 };

  /// Whether the text is an age, which the backend expects as a child's birthday, and not a date.
  static bool IsValidDate(const std::string& birthdayString) { return birthdayString.find('-') == std::string::npos; }

 protected:
  void Begin(Visit& visit) override;

 private:
  /// If the backend has added the child, and only its answer was lost, the step edits that child from now on.
  void TakeUpAddedKid(const std::vector<std::int64_t>& before);
  void Save(Visit& visit, ZMAccountUIPanelProfile& page);
  void Send(Visit& visit, ZMAccountUIPanelProfile& page);
  void HandleAnswer(Visit& visit, ZMAccountUIPanelProfile& page, int code);
  void ShowError(Visit& visit, ZMAccountUIPanelProfile& page, int code);

  std::string sentName;
  bool isInDoubt = false;  // a new child may be there already: only the answer was lost
  bool isAsking = false;   // asking the backend about that before the next attempt
};

}  // namespace ZM::Account
