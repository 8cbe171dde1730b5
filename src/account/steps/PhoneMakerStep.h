#pragma once

#include "account/flows/ZMAccountFlowStep.h"
#include "account/outside/ThirdPartyAccountServiceProvider.h"

namespace ZM::Account {

/// How the steps differ from one phone maker to the other.
struct PhoneMaker {
  const char* id;
  const char *loginPage, *openEvent;  // for analytics
  const char* loginErrorPrefix;
};

/// What the steps share that sign in at the phone's maker, link its account and unlink it. They take the maker that was
/// picked last, and let go of it in the end.
class PhoneMakerStep : public ZMAccountFlowStep {
 protected:
  /// And shows that it is being waited for. One that this build doesn't have never signs in.
  void PickMaker(Visit& visit);
  const PhoneMaker& Maker() const { return *maker; }
  /// Calls back with the maker's proof, or an empty text.
  void SignInAtMaker(Visit& visit, engine::Callback<const std::string&> answer);
  ThirdPartyAccountServiceProvider* Provider() const;
  void End() override;

  /// With one button; the back key does the same.
  static void ShowNews(Visit& visit, const std::string& message, engine::Callback<> confirmed);
  static void ShowNewsOverNextPage(const std::string& message);
  static void ShowError(Visit& visit, const std::string& message, const std::string& errorCode,
                        engine::Callback<> confirmed);
  void SendBindStatus(bool isBound) const;

 private:
  const PhoneMaker* maker = nullptr;
};

}  // namespace ZM::Account
