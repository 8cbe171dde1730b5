#pragma once

#include <string>

namespace ZM::Base {

/// Remembers from one start to the next which region of the backend answered first: "CN" or "US".
struct ZMBaseDataFetcherUrlManager {
  static std::string GetCNUrl();
  static std::string GetUSUrl();

  /// Empty when no region is remembered.
  static std::string GetCachedFirstSucceedRequestUrl();
  static std::string GetCachedRegionCode();
  /// Only used if no region is remembered.
  static void CacheFirstSucceedRequestUrl(const std::string& regionCode);
  static void ClearCachedFirstSucceedRequestUrl();
};

}  // namespace ZM::Base
