#pragma once

#include "account/family/AccountCodes.h"
#include "account/family/ZMAccountData.h"
#include "account/family/ZMAccountUserData.h"
#include "engine/base/Callback.h"
#include "framework/data/ZMBaseRuntimeCoreData.h"

#include <optional>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

namespace ZM::Account {

/// The content of an answer: the user record, or one of the others.
struct ZMAccountAPIResponseData : UserProfileDataBackend {
  std::string url;
  std::optional<bool> exist;  // whether the number has an account
  int wait = 0;               // with SMSCodeLimitReached: the seconds until the same may be tried again
};
ENGINE_DESCRIBE(ZMAccountAPIResponseData, (UserProfileDataBackend), (url, exist, wait))

struct ZMAccountAPIResponse {
  int code = NoInternet;
  std::string message;
  ZMAccountAPIResponseData data;
};
ENGINE_DESCRIBE(ZMAccountAPIResponse, (), (code, message, data))

/// One kind of call to the account backend.
struct AccountCall {
  /// What a successful answer contains: the address of a page, whether a number has an account, or the user record,
  /// by its use.
  enum class Brings { Nothing, Page, Existence, SignedIn, Changed, Refreshed };

  ZMAccountAPICallType type;
  const char* path;           // one that ends in "?" is a GET
  Base::ZMBaseRegion region;  // Unknown: where the account belongs
  bool sendsToken = false;    // of the family that is signed in
  Brings brings = Brings::Nothing;
  bool isRepeatable = false;  // sent again when it stalls; the others would use up a code, or send two letters

  static const AccountCall& Of(ZMAccountAPICallType type);
};

/// Signs and sends the calls.
struct ZMAccountAPIRequest {
  using Fields = std::vector<std::pair<std::string_view, std::variant<std::string, std::int64_t>>>;
  /// Gets the answer, and the renewed token if the backend has sent one. If there is no readable answer, its code is
  /// NoInternet.
  using Answer = engine::Callback<const ZMAccountAPIResponse&, const std::string&>;

  /// The region of accounts of this kind.
  static Base::ZMBaseRegion RegionOf(ZMAccountData::LoginTypes loginType);
  /// The address of a call by the kind of account that the application offers, for families without one.
  static std::string GetEndpointApiBaseOnRegionType(const std::string& accountAPICalls);

  static void Send(const AccountCall& call, Base::ZMBaseRegion region, const Fields& fields, const std::string& token,
                   Answer answer);
};

}  // namespace ZM::Account
