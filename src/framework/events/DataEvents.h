#pragma once

#include "framework/events/ZMBaseEventBase.h"

#include <string>

// The backend's configuration, from the request to each module's own record.

namespace ZM::Base {

// Published by the framework's root before and after a fetch.
struct OnDataFetchStartedEvent : ZMBaseEventBase<> {};
struct OnDataFetchNotAllowedEvent : ZMBaseEventBase<> {};
struct OnDataFetchedEvent : ZMBaseEventBase<> {};
struct OnDataFetchFailureEvent : ZMBaseEventBase<int> {};  // error code

/// Requests another fetch.
struct OnDataReFetchRequestedEvent : ZMBaseEventBase<> {};

/// The game's own record was read; the modules' records follow, and OnAllDataReceivedEvent ends them.
struct OnGameDataReceivedEvent : ZMBaseEventBase<> {};
struct OnAllDataReceivedEvent : ZMBaseEventBase<> {};

// One record each, as the JSON text of its part of the answer.
struct OnCustomGameReceiveDataEvent : ZMBaseEventBase<std::string> {};                // customGameData
struct OnUpdaterReceiveDataEvent : ZMBaseEventBase<std::string> {};                   // updaterData
struct OnMyCenterDataReceivedEvent : ZMBaseEventBase<std::string> {};                 // myCenterData
struct OnCPReceiveDataEvent : ZMBaseEventBase<std::string> {};                        // crosspromotionData
struct OnCP3ReceiveDataEvent : ZMBaseEventBase<std::string> {};                       // crosspromotion3Data
struct OnAccountReceiveDataEvent : ZMBaseEventBase<std::string> {};                   // accountData
struct OnWeChatReceiveDataEvent : ZMBaseEventBase<std::string> {};                    // wechatData
struct OnReferralReceiveDataEvent : ZMBaseEventBase<std::string> {};                  // referralData
struct OnHuaweiReceiveDataEvent : ZMBaseEventBase<std::string> {};                    // huaweiData
struct OnParentsLockDataEvent : ZMBaseEventBase<std::string> {};                      // parentsLockData
struct OnGameStoreDataBroadcasterReceiveDataEvent : ZMBaseEventBase<std::string> {};  // gameStoreDataBroadcasterData

}  // namespace ZM::Base
