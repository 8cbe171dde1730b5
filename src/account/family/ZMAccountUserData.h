#pragma once

#include "engine/fields/Describe.h"

#include <algorithm>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace ZM::Account {

/// A child of the family, as the backend keeps it.
struct KidProfileData {
  std::int64_t id = 0;
  std::string name, birthday;
  int age = 0;
  std::string gender = "N";  // or "M", "F"
  bool operator==(const KidProfileData&) const = default;
};
ENGINE_DESCRIBE(KidProfileData, (), (id, name, birthday, age, gender))

/// An account outside that is linked to the family's: "huawei", "xiaomi" or "wechat".
struct BoundPlatformData {
  std::string platformName;
  bool isFollowingOfficialAccount = false, isFollowingWeCorpAccount = false, isFollowingScrmWeCorpAccount = false;
};
ENGINE_DESCRIBE(BoundPlatformData, (),
                (platformName, isFollowingOfficialAccount, isFollowingWeCorpAccount, isFollowingScrmWeCorpAccount))

struct VipChannelData {
  std::string type, data;
};
ENGINE_DESCRIBE(VipChannelData, (), (type, data))

struct VipData {
  std::vector<VipChannelData> vipChannels;
};
ENGINE_DESCRIBE(VipData, (), (vipChannels))

/// The `data` of the backend's answers that contain a user record.
struct UserProfileDataBackend {
  std::string id, userLoginIdentifier, phoneNumber, email;
  std::vector<BoundPlatformData> boundPlatformDatas;
  std::vector<KidProfileData> kidProfileDatas;
  VipData vipData;
  bool isSuspended = false;
  bool isEmailUnconfirmed = false;  // logging in again requires opening the link in the letter first
  std::string region, countryCode;

  /// Null while the family hasn't linked that platform: "wechat".
  const BoundPlatformData* FindPlatform(std::string_view name) const {
    const auto found = std::ranges::find(boundPlatformDatas, name, &BoundPlatformData::platformName);
    return found == boundPlatformDatas.end() ? nullptr : &*found;
  }
};
ENGINE_DESCRIBE(UserProfileDataBackend, (),
                (id, userLoginIdentifier, phoneNumber, email, boundPlatformDatas, kidProfileDatas, vipData, isSuspended,
                 isEmailUnconfirmed, region, countryCode))

/// The signed-in family. The token is never stored with the rest, nor logged.
struct ZMAccountUserData {
  std::string Email, MobileNumber;
  bool IsUserLogIn = false;
  std::string AuthorizationToken;
  std::int64_t ActiveKidId = 0;
  std::string Region, CountryCode;
  UserProfileDataBackend data;
};
ENGINE_DESCRIBE(ZMAccountUserData, (),
                (Email, MobileNumber, IsUserLogIn, AuthorizationToken, ActiveKidId, Region, CountryCode, data))

}  // namespace ZM::Account
