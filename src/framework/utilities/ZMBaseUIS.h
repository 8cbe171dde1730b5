#pragma once

#include "framework/data/ZMBaseRuntimeCoreData.h"

#include <optional>

namespace ZM::Base {

/// Where the services of a region answer, as the backend has said. What isn't known is logged and left empty.
struct ZMBaseUIS {
  /// None where the backend has named no region at all.
  static std::optional<std::string> GetForcedRegionUrl(ZMBaseRegion region);
  /// By where the application is used.
  static std::optional<std::string> GetRegionBasedUrl();
  /// By where the account of the signed-in user belongs: phone numbers to China, e-mail addresses to all others.
  static std::optional<std::string> GetUrlBasedOnAccountType();
};

}  // namespace ZM::Base
