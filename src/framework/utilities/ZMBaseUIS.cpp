#include "framework/utilities/ZMBaseUIS.h"

#include "common/log/ZMLogger.h"
#include "engine/fields/Enum.h"
#include "framework/ZMBase.h"
#include "framework/proxies/ZMBaseAccountProxyManager.h"

#include <algorithm>

namespace ZM::Base {
namespace {

const GameInformationData& GameData() { return ZMBase::Instance().RuntimeCoreData().gameInformationData; }

std::string NoRegion() {
  ZMLogger::LogError("ZMBaseUIS", "No region data!! please check backend data.");
  return {};
}

}  // namespace

std::optional<std::string> ZMBaseUIS::GetForcedRegionUrl(ZMBaseRegion region) {
  const std::vector<RegionData>& endpoints = GameData().regionsEndpoints;
  if (endpoints.empty()) {
    ZMLogger::LogError("ZMBaseUIS", "No regionsEndpoints data!! please check backend data.");
    return std::nullopt;
  }
  const auto found = std::ranges::find(endpoints, engine::EnumName(region), &RegionData::region);
  return found == endpoints.end() ? std::string() : found->url;
}

std::optional<std::string> ZMBaseUIS::GetRegionBasedUrl() {
  const ZMBaseRegion region = GameData().region;
  return region == ZMBaseRegion::Unknown ? NoRegion() : GetForcedRegionUrl(region);
}

std::optional<std::string> ZMBaseUIS::GetUrlBasedOnAccountType() {
  const std::string type = Account::ZMBaseAccountProxyManager::Instance().GetUserAccountType();
  if (type == "PhoneNumber") return GetForcedRegionUrl(ZMBaseRegion::China);
  if (type == "Email") return GetForcedRegionUrl(ZMBaseRegion::Global);
  return NoRegion();
}

}  // namespace ZM::Base
