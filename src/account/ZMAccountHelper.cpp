/*
 * Holds the checks and small conversions that the account's pages share, next to the one helper
 * object kept in the world. IsFirstRunOrUpdate and SaveCurrentAppVersion work as a pair through
 * the preferences: the first stays true until the second has stored the running version.
 */
#include "account/ZMAccountHelper.h"

#include "common/text/TextTools.h"
#include "common/text/ZMBaseVersionChecker.h"
#include "engine/base/Utf8.h"
#include "engine/files/Preferences.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "framework/platform/ZMBaseRuntimePlatformHelper.h"

#include <algorithm>

namespace ZM::Account {
namespace {

constexpr const char* kLastAppVersionOpenedKey = "ZMAccount_LastAppVersion";

}  // namespace

ZMAccountHelper& ZMAccountHelper::Instance() { return engine::World::Get().Part<ZMAccountHelper>(); }

// Sets three separate copies, so the welcome page's one can be emptied while the other two keep
// the access point.
void ZMAccountHelper::SetStartPoint(const std::string& accessPoint) {
  SignUpStartPointFrom = LoginStartPointFrom = WelcomePagePointFrom = accessPoint;
}

// True without a stored version or when the running one is higher. The same version or an older
// one gives false.
bool ZMAccountHelper::IsFirstRunOrUpdate() {
  return !engine::Preferences::Has(kLastAppVersionOpenedKey) ||
         Base::ZMBaseVersionChecker::IsVersionHigher(engine::Application::Version(),
                                                     engine::Preferences::Text(kLastAppVersionOpenedKey));
}

void ZMAccountHelper::SaveCurrentAppVersion() {
  engine::Preferences::SetText(kLastAppVersionOpenedKey, engine::Application::Version());
}

bool ZMAccountHelper::IsMainPlatform() {
  const std::string platform = Base::ZMBaseRuntimePlatformHelper::GetTargetPlatformString();
  return platform == "Amazon" || platform == "Google" || platform == "IOS";
}

bool ZMAccountHelper::IsHuaweiPlatformInReviewMode() {
  const std::string platform = Base::ZMBaseRuntimePlatformHelper::GetTargetPlatformString();
  return (platform == "Huawei" || platform == "HuaweiKe") &&
         Base::ZMBase::Instance().RuntimeCoreData().gameInformationData.reviewMode;
}

std::string ZMAccountHelper::GetConvertedPhoneNumber(const std::string& regionCode, const std::string& phoneNumber) {
  // Trimming serves this test only; the result keeps the spaces of its parts.
  if (Inkleaf::Trimmed(regionCode).empty() || Inkleaf::Trimmed(phoneNumber).empty()) return {};
  // A plus anywhere counts as a region code: "+1555" with region "86" stays "+1555".
  return phoneNumber.find('+') != std::string::npos ? phoneNumber : "+" + regionCode + phoneNumber;
}

bool ZMAccountHelper::IsLinked(const std::vector<BoundPlatformData>& platforms, std::string_view providerId) {
  // Both sides are lowered, so "HUAWEI" matches "Huawei". An empty list gives false.
  return std::ranges::any_of(platforms, [id = engine::utf8::Lowered(providerId)](const BoundPlatformData& one) {
    return engine::utf8::Lowered(one.platformName) == id;
  });
}

}  // namespace ZM::Account
