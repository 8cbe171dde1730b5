#pragma once

#include "engine/base/Callback.h"
#include "engine/fields/Describe.h"

#include <array>
#include <string_view>

namespace ZM::Base {

/// Whether the user agrees to the privacy policy. Preferences hold the numbers.
enum class ZMBaseLegalAgreementStatus { None, Accepted, Decline, NoNeeded };
ENGINE_DESCRIBE_ENUM(ZMBaseLegalAgreementStatus, None, Accepted, Decline, NoNeeded)

/// Knows what the user has agreed to. It can't ask yet: the answer is the stored one.
struct ZMBaseLegalAgreementManager {
  /// Modules that don't run for those who decline.
  static constexpr std::array<std::string_view, 2> ExcludedModules{"ZMAnalytics", "ZMHuawei"};

  static void HandleLegalCheck(engine::Callback<ZMBaseLegalAgreementStatus> legalCheckComplete);
  static bool HasDeclinedAgreement();
};

}  // namespace ZM::Base
