#pragma once

#include "content/settings/LKGameStoreData.h"
#include "engine/base/Event.h"
#include "framework/modules/IZMBaseModuleProxy.h"

#include <optional>

namespace Inkleaf {

/// Publishes the LKGameStoreData of the backend's configuration, and stores it for starts without the backend.
class ZMGameStoreDataBroadcaster : public ZM::Base::IZMBaseModuleProxy {
 public:
  static constexpr auto CacheDataPrefsKey = "ZMGameStoreCMSDataJSON";

  /// Raised at most once in a run, with null if the record is broken.
  static engine::Event<const LKGameStoreData*>& OnStoreDataReceived();
  /// The last valid data, of this run or an earlier one.
  static std::optional<LKGameStoreData> GetCachedGameStoreData();

  std::string GetModuleKey() const override { return "ZMGameStoreDataBroadcaster"; }
  void Initialize() override;

 private:
  void HandleDataReceived(const std::string& text);
};
ENGINE_DESCRIBE(ZMGameStoreDataBroadcaster, (ZM::Base::IZMBaseModuleProxy), ())

}  // namespace Inkleaf
