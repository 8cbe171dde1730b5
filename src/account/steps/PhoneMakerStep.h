#pragma once

#include "account/family/AccountCodes.h"
#include "account/flows/ZMAccountFlowStep.h"
#include "account/outside/ThirdPartyAccountServiceProvider.h"

namespace ZM::Account {

/// The differences between the phone makers.
struct PhoneMaker {
  const char* id;
  const char *loginPage, *openEvent;  // for analytics
  const char* loginErrorPrefix;
};

/// The common base of the steps that sign in with the phone maker's account, link it and unlink it. They use the maker
/// that was selected last, and clear that selection at the end.
class PhoneMakerStep : public ZMAccountFlowStep {
 protected:
  /// Takes the selected maker, and shows the loading indicator. If this build doesn't support it, SignInAtMaker fails.
  void PickMaker(Visit& visit);
  const PhoneMaker& Maker() const { return *maker; }
  /// Calls back with the maker's proof, or an empty text.
  void SignInAtMaker(Visit& visit, engine::Callback<const std::string&> answer);
  ThirdPartyAccountServiceProvider* Provider() const;
  void End() override;

  /// Shows a popup with one button; the back key does the same as that button.
  static void ShowNews(Visit& visit, const std::string& message, engine::Callback<> confirmed);
  static void ShowNewsOverNextPage(const std::string& message);
  /// Shows the message with the maker's prefix and the code. Analytics get the code without the prefix.
  static void ShowError(Visit& visit, const std::string& message, const std::string& errorCode,
                        engine::Callback<> confirmed, const char* prefix = ZMAccountErrorPrefixes::BackendError);
  void SendBindStatus(bool isBound) const;

 private:
  const PhoneMaker* maker = nullptr;
};

}  // namespace ZM::Account
