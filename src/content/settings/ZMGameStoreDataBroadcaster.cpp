#include "content/settings/ZMGameStoreDataBroadcaster.h"

#include "common/log/ZMLogger.h"
#include "engine/fields/RecordText.h"
#include "engine/files/Preferences.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "framework/events/DataEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"

namespace Inkleaf {
namespace {

using namespace ZM::Base;
using engine::Preferences;

constexpr auto kModuleApiVersion = "2";
constexpr auto kTag = "<color=orange>ZMGameStoreDataBroadcaster</color>";

/// The record as the backend sends it.
struct CMSData {
  std::string cmsDataVersion;
  LKGameStoreData gameStoreData;
};
ENGINE_DESCRIBE(CMSData, (), (cmsDataVersion, gameStoreData))

/// The stored record: the complete text from the backend, and the API version for which it was requested.
struct CachedGameStoreCMSData {
  std::string cachedGameStoreDataAPIVersion;
  std::string cmsDataJson;
};
ENGINE_DESCRIBE(CachedGameStoreCMSData, (), (cachedGameStoreDataAPIVersion, cmsDataJson))

/// Returns null if nothing is stored. A stored record that can't be read is deleted.
std::optional<CachedGameStoreCMSData> Cached() {
  const std::string text = Preferences::Text(ZMGameStoreDataBroadcaster::CacheDataPrefsKey);
  CachedGameStoreCMSData cached;
  if (text.empty()) return std::nullopt;
  if (engine::ReadRecord(cached, text)) return cached;
  ZMLogger::LogError(kTag, "Failed to parse cached data");
  Preferences::Delete(ZMGameStoreDataBroadcaster::CacheDataPrefsKey);
  return std::nullopt;
}

GameStoreDataBroadcasterInformationData& Information() {
  return ZMBase::Instance().RuntimeCoreData().gameStoreDataBroadcasterInformationData;
}

}  // namespace

engine::Event<const LKGameStoreData*>& ZMGameStoreDataBroadcaster::OnStoreDataReceived() {
  struct Received : engine::Event<const LKGameStoreData*> {};
  return engine::World::Get().Part<Received>();
}

std::optional<LKGameStoreData> ZMGameStoreDataBroadcaster::GetCachedGameStoreData() {
  const auto cached = Cached();
  CMSData data;
  if (!cached || !engine::ReadRecord(data, cached->cmsDataJson)) return std::nullopt;
  return data.gameStoreData;
}

void ZMGameStoreDataBroadcaster::Initialize() {
  GameStoreDataBroadcasterInformationData& information = Information();
  const std::string& version = information.gameStoreDataAPIVersion;
  ZMLogger::Log(kTag, fmt::format("Initializing | Module API Version: {} | Game Store Data API Version: {}",
                                  kModuleApiVersion, version));
  information.apiVersion = kModuleApiVersion;
  information.dataFetchingArguments = {{.key = "gamestoredata-api-version", .value = version}};
  if (const auto cached = Cached(); cached && cached->cachedGameStoreDataAPIVersion != version) {
    ZMLogger::Log(kTag, fmt::format("Deleting cached game store data because current game store data api version is {} "
                                    "and cached game store data api version is {}",
                                    version, cached->cachedGameStoreDataAPIVersion));
    Preferences::Delete(CacheDataPrefsKey);
  }
  ZMBaseEventAggregator::GetEvent<OnGameStoreDataBroadcasterReceiveDataEvent>().Subscribe(
      this, &ZMGameStoreDataBroadcaster::HandleDataReceived);
  ReportInitialized();
}

void ZMGameStoreDataBroadcaster::HandleDataReceived(const std::string& text) {
  ZMBaseEventAggregator::GetEvent<OnGameStoreDataBroadcasterReceiveDataEvent>().Unsubscribe(
      this, &ZMGameStoreDataBroadcaster::HandleDataReceived);
  CMSData data;
  if (!engine::ReadRecord(data, text)) {
    ZMLogger::LogError(kTag, "Backend data is Invalid");
    return OnStoreDataReceived()(nullptr);
  }
  Information().cmsDataVersion = data.cmsDataVersion;
  Preferences::SetText(CacheDataPrefsKey,
                       engine::WriteRecord(CachedGameStoreCMSData{Information().gameStoreDataAPIVersion, text}));
  OnStoreDataReceived()(&data.gameStoreData);
}

}  // namespace Inkleaf
