#include "framework/data/ZMBaseRuntimeCoreData.h"

#include "engine/fields/RecordText.h"

namespace ZM::Base {

std::vector<const ModuleInformationData*> ZMBaseRuntimeCoreData::GetModuleInformationData() const {
  return {&advertisementInformationData,
          &crossPromotion3InformationData,
          &accountInformationData,
          &updaterInformationData,
          &weChatInformationData,
          &analyticsInformationData,
          &gameSettingsInformationData,
          &myCenterInformationData,
          &referral2InformationData,
          &huaweiInformationData,
          &xiaomiInformationData,
          &permissionInformationData,
          &pushNotificationsInformationData,
          &gameStoreDataBroadcasterInformationData};
}

}  // namespace ZM::Base

ENGINE_RECORD(ZM::Base::ZMBaseRuntimeCoreData)
