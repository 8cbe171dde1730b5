/*
 * Keeps the lock settings that arrive as JSON and chooses the panel for an access point.
 * Initialize subscribes to the framework's event; OnDataReceived then updates the record and the
 * status, and raises OnDataStatusChanged. GenerateShowData combines the record with the runtime's
 * switch and country code.
 */
#include "ui-services/lock/ZMParentsLockData.h"

#include "common/log/ZMLogger.h"
#include "common/text/TextTools.h"
#include "engine/fields/RecordText.h"
#include "framework/ZMBase.h"
#include "framework/events/DataEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"

#include <algorithm>

ENGINE_RECORD(Inkleaf::ZMParentsLockData)

namespace Inkleaf {

using namespace ZM::Base;

namespace {
void Log(const std::string& message) { ZMParentsLockLogger::Log("ZMParentsLockDataManager", message); }
}  // namespace

void ZMParentsLockDataManager::Initialize() {
  Log("Initializing");
  data = {};
  ZMBaseEventAggregator::GetEvent<OnParentsLockDataEvent>().Subscribe(this, &ZMParentsLockDataManager::OnDataReceived);
}

void ZMParentsLockDataManager::OnDataReceived(const std::string& json) {
  if (IsBlank(json)) {
    Log("No data was found from the backend.");
    // Only the status changes; an earlier record stays in use.
    return SetDataStatus(ZMParentsLockDataStatus::Corrupted);
  }
  Log("Processing data.");
  // Read into a separate object, so text that cannot be read leaves the current record and status
  // as they were.
  ZMParentsLockData received;
  if (!engine::ReadRecord(received, std::string_view(json))) return;
  data = std::move(received);
  SetDataStatus(ZMParentsLockDataStatus::Received);
}

void ZMParentsLockDataManager::SetDataStatus(ZMParentsLockDataStatus status) {
  dataStatus = status;
  OnDataStatusChanged(status);
}

bool ZMParentsLockDataManager::IsEasyModeEnabled(const std::string& accessPoint) const {
  const auto found =
      std::ranges::find(data.accessPointConfigs, accessPoint, &ZMParentsLockData::AccessPointConfig::accessPoint);
  // An empty access point gets no easy mode, even if the record has an entry with an empty name.
  return !accessPoint.empty() && found != data.accessPointConfigs.end() && found->easyModeEnabled;
}

ZMParentsLockDataManager::ShowData ZMParentsLockDataManager::GenerateShowData(const std::string& accessPoint,
                                                                              bool forceShow) const {
  const ZMBaseRuntimeCoreData& runtime = ZMBase::Instance().RuntimeCoreData();
  if (!forceShow && runtime.baseInformationData.killParentsLock) return {true, IsKilledParentLockType, accessPoint, {}};
  const bool isChina = runtime.gameInformationData.countryCode == ZMBaseCountryCode::CN;
  // Easy mode counts only in China. There, an access point without an entry gets the hard lock, as
  // does every one before a record arrives.
  const char* type = !isChina                         ? GlobalParentsLockName
                     : IsEasyModeEnabled(accessPoint) ? ChinaParentsLockEasyName
                                                      : ChinaParentsLockHardName;
  return {false, type, accessPoint, {}};
}

}  // namespace Inkleaf
