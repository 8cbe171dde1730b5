#pragma once

#include "framework/events/ZMBaseEventBase.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

// Events for linking an account to a social application. The account publishes requests, and the application's module
// publishes the results. The first value is always the name of its SDK, "WeChat".

namespace ZM::Base {

/// The application's module is available: (SDK, its texts by name).
struct OnAccountBindingEnabled : ZMBaseEventBase<std::string, std::map<std::string, std::string>> {};

// The account's requests: (SDK, account token).
struct OnAccountBindingRequested : ZMBaseEventBase<std::string, std::string> {};
struct OnAccountUnBindingRequested : ZMBaseEventBase<std::string, std::string> {};
struct OnAccountBindingStatusRequested : ZMBaseEventBase<std::string, std::string> {};
struct OnAccountBindingQRCodeDataRequested : ZMBaseEventBase<std::string, std::string> {};
struct OnAccountOpenSocialAppRequested : ZMBaseEventBase<std::string> {};

// The module's results.
struct OnAccountBindingComplete : ZMBaseEventBase<std::string, bool, std::string> {};  // success, message
struct OnAccountUnBindingComplete : ZMBaseEventBase<std::string, bool> {};             // success
struct OnAccountBindingStatusUpdated : ZMBaseEventBase<std::string, bool> {};          // is bound
struct OnAccountBindingCanceled : ZMBaseEventBase<std::string> {};
struct OnAccountBindingSDKNotInstalled : ZMBaseEventBase<std::string> {};

/// The number of checks whether a code was scanned, and the seconds between them. Published just before the code.
struct OnAccountBindingScanQRCodeTimeLimitationDataLoaded : ZMBaseEventBase<std::string, int, int> {};
/// The code to scan: (SDK, when it expires, picture file).
struct OnAccountBindingQRCodeDataLoaded : ZMBaseEventBase<std::string, std::int64_t, std::vector<std::uint8_t>> {};
struct OnAccountBindingQRCodeDataRequestFailed : ZMBaseEventBase<std::string> {};

}  // namespace ZM::Base
