/*
 * Declares what the framework can ask of the family's account, and the manager for its proxy. Each
 * virtual method has a default that does nothing or returns an empty, zero or negative answer, so
 * callers need no special case while the account module is absent. The queries that are not
 * virtual build on the virtual ones and check the login first.
 */
#pragma once

#include "framework/data/ZMBaseRuntimeCoreData.h"
#include "framework/language/ZMBaseLanguageManager.h"
#include "framework/proxies/ZMBaseProxyManager.h"

#include <optional>

namespace ZM::Base::Account {

/// The family's account. Until the account module is there, nobody is signed in.
class IZMBaseAccountProxy : public engine::Owner {
 public:
  engine::Event<> OnAccountModuleOnline;
  engine::Event<> OnAccountLandingPageShown;
  engine::Event<> OnInitialUserDataReceived;
  engine::Event<bool> OnUserLoginStateChanged;
  engine::Event<bool> OnUserDataRefreshRequestComplete;  // success

  virtual void Initialize() {}

  virtual bool IsAccountEnabled() const { return false; }
  virtual bool IsAccountModuleOnline() const { return false; }
  virtual bool IsUserLoggedIn() const { return false; }
  virtual bool HasInitialUserData() const { return false; }
  virtual std::string GetAccountUserID() const { return {}; }
  virtual std::string GetAccountToken() const { return {}; }     // never logged
  // The default is an empty string and not "None", so code that tests for "None" must allow for
  // both.
  virtual std::string GetUserAccountType() const { return {}; }  // "None", "Email" or "PhoneNumber"
  virtual int GetUserAccountTypeInt() const { return 0; }        // the same, from 0
  // The login is checked first, so a type that a module still returns after signing out does not
  // count. The comparison is exact and case-sensitive.
  bool IsCurrentAccountTypePhoneNumber() const { return IsUserLoggedIn() && GetUserAccountType() == "PhoneNumber"; }
  bool IsCurrentAccountTypeEmail() const { return IsUserLoggedIn() && GetUserAccountType() == "Email"; }
  /// The user's profile as JSON; null while nobody is signed in.
  std::optional<std::string> TryGetUserData() const {
    // Keeps two cases apart: no value means that nobody is signed in, while an empty string means
    // a signed-in user without data.
    return IsUserLoggedIn() ? std::optional(GetUserData()) : std::nullopt;
  }

  // Everything is off by default, so a caller sets only what differs; an empty Options asks for no
  // lock and skips nothing.
  struct Options {
    bool showParentsLock = false;
    bool forceSkipProfile = false;
    bool forceSkipWelcomePageChina = false;
    bool forceSkipWelcomePageGlobal = false;
  };
  virtual void OpenAccountModule(const std::string& /*accessPoint*/, Options) {}
  virtual void PlayLoginGuidance(bool /*isLocalized*/, int /*specificLanguage*/) {}
  virtual bool IsOneClickLoginEligible() const { return false; }
  // The default drops the callback without calling it, so a caller must not depend on an answer
  // while the account module is absent.
  virtual void LoginWithToken(const std::string& /*token*/, ZMBaseRegion, engine::Callback<bool, int>) {}
  virtual void LogOutUser() {}
  virtual void RefreshAccountData() {}

  struct ReferralUrls {
    std::string nonVip;
    std::string vip;
  };
  virtual ReferralUrls GetReferralUrlsForUser() const { return {}; }
  virtual bool IsUserEligibleForMonthlySharing() const { return false; }

  // Two separate answers: a user may be bound without following. The default is neither.
  struct SocialBinding {
    bool isBound = false;
    bool isFollowing = false;
  };
  virtual SocialBinding IsUserBoundToWeChat() const { return {}; }
  virtual SocialBinding IsUserBoundToWeCorp() const { return {}; }
  virtual SocialBinding IsUserBoundToSCRMWeCorp() const { return {}; }
  virtual void TryOpenWeChatBinding() {}
  virtual void TryUnbindWeChat() {}
  // As with LoginWithToken, the default never calls back.
  virtual void TryToFetchQrCodeWebUrl(const std::string& /*channel*/, engine::Callback<const std::string&>) {}

 protected:
  // Protected, so that callers outside the class hierarchy go through TryGetUserData and its login
  // check.
  virtual std::string GetUserData() const { return {}; }
};
ENGINE_DESCRIBE(IZMBaseAccountProxy, (engine::Owner), ())

struct ZMBaseAccountProxyManager : ZMBaseProxyManager<ZMBaseAccountProxyManager, IZMBaseAccountProxy> {
  static constexpr std::string_view selected = "Selected Account Subscription Proxy: ";
  /// Whether the account's texts exist in the language of the device.
  static bool IsLanguageSupported() { return ZMBaseLanguageManager::Instance().IsModuleLanguageSupported("ZMAccount"); }
};

}  // namespace ZM::Base::Account
