#pragma once

namespace ZM::Account {

/// Options for opening the account's pages.
struct ZMAccountOpenConfig {
  bool ShowParentsLock = false;             // before the buttons that sign in
  bool ForceSkipProfile = false;            // after a sign-up by number
  bool ForceSkipWelcomePageChina = false;   // for callers of today: that flow has no welcome page
  bool ForceSkipWelcomePageGlobal = false;  // straight to the log-in by e-mail
  bool ShowMicroLoginPage = false;          // a card over the page below
  bool ShowOneClickLoginMicroPage = false;
};

}  // namespace ZM::Account
