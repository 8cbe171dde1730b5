#pragma once

#include "framework/data/ZMBaseRuntimeCoreData.h"

#include <optional>

namespace ZM::Base {

/// The addresses of a region's services, according to the backend. Unknown ones are logged and empty.
struct ZMBaseUIS {
  /// Null if the backend has named no region.
  static std::optional<std::string> GetForcedRegionUrl(ZMBaseRegion region);
  /// For the region in which the application is used.
  static std::optional<std::string> GetRegionBasedUrl();
  /// For the region of the signed-in user's account: China for phone numbers, the rest of the world for e-mail
  /// addresses.
  static std::optional<std::string> GetUrlBasedOnAccountType();
};

}  // namespace ZM::Base
