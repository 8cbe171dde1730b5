#pragma once

#include "account/flows/ZMAccountFlowStep.h"

// Linking the social application (WeChat). Each step stands in the flow once for each place that leads to it: the
// variants differ only in what comes next.

namespace ZM::Account {

/// Offers the link.
class ZMAccountFlowStepAccountBindingPage : public ZMAccountFlowStep {
 public:
  enum class Status { BtnSkipClicked = 0, BtnAccountBindingClicked = 1 };

 protected:
  void Begin(Visit& visit) override;
};

/// Opens the application, or shows a QR code if it isn't installed.
class ZMAccountFlowStepAccountBindingRequest : public ZMAccountFlowStep {
 public:
  enum class Status {
    SocialAppNotInstalledDataRequestSucceed = 0,
    SocialAppNotInstalledDataRequestFailed = 1,
    AccountBindingCanceled = 2,
    AccountBindingRequestSucceed = 3,
    AccountBindingRequestFailed = 4
  };

 protected:
  void Begin(Visit& visit) override;

 private:
  void HandleBindAnswer(Visit& visit, bool isBound, const std::string& message);
  void Fail(Visit& visit, const std::string& message);
};

/// A code to scan with another phone.
class ZMAccountFlowStepAccountBindingQRCodePage : public ZMAccountFlowStep {
 public:
  enum class Status { BtnCloseClicked = 0, AccountBindingSuccessful = 1 };

 protected:
  void Begin(Visit& visit) override;
};

/// The accounts are linked; the official account's code can be saved.
class ZMAccountFlowStepAccountBindingSucceed : public ZMAccountFlowStep {
 public:
  enum class Status { BtnCloseClicked = 0 };

 protected:
  void Begin(Visit& visit) override;
};

struct ZMAccountFlowStepAccountBindingPage_SignUp : ZMAccountFlowStepAccountBindingPage {};
struct ZMAccountFlowStepAccountBindingPage_LoggedIn : ZMAccountFlowStepAccountBindingPage {};
struct ZMAccountFlowStepAccountBindingRequest_SignUp : ZMAccountFlowStepAccountBindingRequest {};
struct ZMAccountFlowStepAccountBindingRequest_LoggedIn : ZMAccountFlowStepAccountBindingRequest {};
struct ZMAccountFlowStepAccountBindingRequest_AccountSettings : ZMAccountFlowStepAccountBindingRequest {};
struct ZMAccountFlowStepAccountBindingQRCodePage_SignUp : ZMAccountFlowStepAccountBindingQRCodePage {};
struct ZMAccountFlowStepAccountBindingQRCodePage_LoggedIn : ZMAccountFlowStepAccountBindingQRCodePage {};
struct ZMAccountFlowStepAccountBindingQRCodePage_AccountSettings : ZMAccountFlowStepAccountBindingQRCodePage {};
struct ZMAccountFlowStepAccountBindingSucceed_SignUp : ZMAccountFlowStepAccountBindingSucceed {};
struct ZMAccountFlowStepAccountBindingSucceed_LoggedIn : ZMAccountFlowStepAccountBindingSucceed {};
struct ZMAccountFlowStepAccountBindingSucceed_AccountSettings : ZMAccountFlowStepAccountBindingSucceed {};

}  // namespace ZM::Account
