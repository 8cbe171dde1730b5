#pragma once

#include "framework/data/InformationData.h"

#include <string>
#include <string_view>

namespace ZM::Base {

/// The parameters of the request: the build, the language, and the versions of the modules' configurations.
struct ZMBaseDataFetcherUrl {
  /// The address for a region, "CN" or "US", and for the tier that test mode has chosen.
  static std::string GetUrl(const std::string& region);
  static std::string GetBuildInformationUrl();
  static std::string GetModulesUrl();
  /// "&account-api-version=2&account-arg=a,x;b,y"
  static std::string GetUrlParams(std::string_view key, const InformationData& record);
};

}  // namespace ZM::Base
