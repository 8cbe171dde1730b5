#pragma once

#include "engine/fields/Describe.h"
#include "framework/legal/ZMBaseLegalAgreementStatus.h"

#include <array>
#include <string>
#include <string_view>

namespace ZM::Base {

/// The valid policy, according to the backend.
struct ZMPrivacyPolicyData {
  int version = 0;
  std::string region;  // "China", "Global"
  std::string url, urlChina, urlGlobal;
};
ENGINE_DESCRIBE(ZMPrivacyPolicyData, (), (version, region, url, urlChina, urlGlobal))

/// The policy in use: the fetched one, and until then version 0 on the built-in page.
struct ZMPrivacyPolicy {
  static const ZMPrivacyPolicyData& PrivacyPolicyData();
  static void UpdatePrivacyPolicyURL(ZMPrivacyPolicyData data);

  static std::string GetURL();
  static std::string GetURLGlobal();
  /// "?bundle-identifier=…&platform=…"
  static std::string GetURLParameters();

  static bool CheckIfAgreedPrivacyPolicyIsLatestVersion();
  static void CacheAgreedPrivacyPolicyVersion();
};

/// The stored answer to the agreement. Each change is saved at once.
struct ZMPrivacyPolicyDataHelper {
  static constexpr std::string_view TermsHrefText = "\"tos\"", PrivacyHrefText = "\"privacy\"";
  /// Modules that don't run for users who have declined.
  static constexpr std::array<std::string_view, 2> ExcludedModules{"ZMAnalytics", "ZMHuawei"};

  static std::string TermsLinkURL();

  static ZMBaseLegalAgreementStatus GetStatusOfPrivacyPolicy();
  static void CacheStatusOfPrivacyPolicy(ZMBaseLegalAgreementStatus status);
  static bool HasAgreedPrivacyPolicy();
  static void CacheHasAgreedPrivacyPolicyData(bool agree);
  static bool HasTrackedPrivacyPolicyEvents();
  static void CacheHasTrackedPrivacyPolicyEventsData();
  /// Keeps the version to which the user has agreed.
  static void RemovePrivacyPolicyPopupPlayerPrefs();

  static bool IsChinaCountryCode();
  static bool CanTrackEvent();
  static bool CanAccessGame() { return !IsChinaCountryCode() || HasAgreedPrivacyPolicy(); }
};

struct ZMPrivacyPolicyConsoleCommand {
  /// For testers: forgets the answer, shows a message, and ends the application.
  static void ClearPrivacyPolicyPopupData();
};

}  // namespace ZM::Base
