#pragma once

#include "framework/data/ZMBaseRuntimeCoreData.h"

#include <optional>

namespace ZM::Base {

/// The addresses of a region's services, according to the backend. Unknown ones are logged and empty.
struct ZMBaseUIS {
  /// Null if the backend has named no region.
  static std::optional<std::string> GetForcedRegionUrl(ZMBaseRegion region);
  /// By where the application is used.
  static std::optional<std::string> GetRegionBasedUrl();
  /// By where the account of the signed-in user belongs: phone numbers to China, e-mail addresses to all others.
  static std::optional<std::string> GetUrlBasedOnAccountType();
};

}  // namespace ZM::Base
