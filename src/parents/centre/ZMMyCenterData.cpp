#include "parents/centre/ZMMyCenterData.h"

#include "common/log/ZMLogger.h"
#include "engine/assets/Resources.h"
#include "engine/fields/RecordText.h"

#include <algorithm>

ENGINE_RECORD(Inkleaf::ZMMyCenterData)
ENGINE_RECORD(Inkleaf::ZMMyCenterAboutData)

namespace Inkleaf {

std::optional<int> ZMMyCenterServicesOrderData::TryGetOrderBySubServicesID(const std::string& id) {
  const auto asset = engine::Resources::Load<ZMMyCenterServicesOrderData>("MyCenter/ServicesOrder/ServicesOrderData");
  if (!asset) {
    ZMMyCenterLogger::LogError("ZMMyCenterServicesLayoutUtils",
                               "Can not find this file in Resource Folder: ServicesOrderData");
    return std::nullopt;
  }
  const auto found = std::ranges::find(asset->Services, id, &ServiceOrderEntry::Name);
  return found == asset->Services.end() ? std::nullopt : std::optional(found->Order);
}

void ZMMyCenterAnalytics::Log(const std::string& name, const Parameters& parameters) {
  using enum ZM::Base::IZMBaseAnalyticsProxy::Service;
  for (const auto service : {SensorsData, EngineAnalytics}) {
    ZM::Base::ZMBaseAnalyticsProxyManager::Instance().LogEvent(service, name, parameters);
  }
}

}  // namespace Inkleaf
