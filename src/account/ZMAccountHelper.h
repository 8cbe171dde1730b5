#pragma once

#include "account/ZMAccountOpenConfig.h"
#include "account/family/ZMAccountUserData.h"

#include <string>
#include <string_view>
#include <vector>

namespace ZM::Account {

/// State that the steps share during one visit to the account's pages, and small helpers.
struct ZMAccountHelper : ZMAccountOpenConfig {
  static ZMAccountHelper& Instance();

  // The access point from which they were opened, for analytics.
  std::string SignUpStartPointFrom, LoginStartPointFrom;
  std::string WelcomePagePointFrom;  // empty once it was told
  bool IsOpenFromMyCenter = false;   // then a sign-in ends at the account's settings
  bool CanSkipParentsLock = false;
  std::string EmailInForms, NumberInForms;  // go along from page to page until somebody is signed in
  KidProfileData CurrentKidForEditing;      // for the profile page; id 0 adds a child

  /// Opened for somebody, by name.
  void SetStartPoint(const std::string& accessPoint);

  /// Whether this version of the application has never asked the user to sign in.
  static bool IsFirstRunOrUpdate();
  static void SaveCurrentAppVersion();
  /// Handed out by one of the three world-wide stores.
  static bool IsMainPlatform();
  static bool IsHuaweiPlatformInReviewMode();
  /// Whether one of these is the account of the phone maker that providers call "Huawei" or "Xiaomi".
  static bool IsLinked(const std::vector<BoundPlatformData>& platforms, std::string_view providerId);
  /// "+86555": the number with its region code, unless it has one already. Empty where one of them is blank.
  static std::string GetConvertedPhoneNumber(const std::string& regionCode, const std::string& phoneNumber);
};

}  // namespace ZM::Account
