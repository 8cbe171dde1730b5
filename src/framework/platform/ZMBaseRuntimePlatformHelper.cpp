/*
 * Finds the distribution channel named in the runtime data in a fixed table. The entries are
 * static, so callers share plain pointers and must not delete them; a name that is not listed
 * gives null. GetTargetPlatform looks the name up through the ZMBase root on each call, while
 * CurrentPlatform keeps the result of one lookup through ZMBaseData.
 */
#include "framework/platform/ZMBaseRuntimePlatformHelper.h"

#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "framework/data/ZMBaseData.h"

#include <algorithm>

namespace ZM::Base {
namespace {

// Unknown is an entry like the others, so that name gives a pointer and not null, with both flags
// false.
constexpr IPlatform kPlatforms[] = {
    // name, Android, B2B
    {"Amazon", true, false},       {"B2BWebsite", true, true},   {"BaiduSEM", true, true},
    {"BuBuGao", true, true},       {"Dushulang", true, false},   {"Google", true, false},
    {"Huawei", true, false},       {"HuaweiKe", true, true},     {"IOS", false, false},
    {"Jingdongfang", true, false}, {"KDDI", true, false},        {"Lenovo", true, false},
    {"Oppo", true, false},         {"SamsungKids", true, false}, {"TencentAndroid", true, false},
    {"TencentIOS", false, false},  {"Unknown", false, false},    {"Vivo", true, true},
    {"Xiaobawang", true, false},   {"Xiaomi", true, false},
};

struct Current {
  // The lookup runs when a Current is constructed; later uses read the stored pointer.
  const IPlatform* platform = ZMBaseRuntimePlatformHelper::GetPlatformFromZMBaseData();
};

}  // namespace

std::string ZMBaseRuntimePlatformHelper::GetTargetPlatformString() {
  return ZMBase::Instance().RuntimeCoreData().buildInformationData.platform;
}

const IPlatform* ZMBaseRuntimePlatformHelper::GetPlatformFromInterfaceName(std::string_view interfaceName) {
  const auto found = std::ranges::find(kPlatforms, interfaceName, &IPlatform::name);
  return found == std::end(kPlatforms) ? nullptr : found;
}

const IPlatform* ZMBaseRuntimePlatformHelper::GetPlatformFromZMBaseData() {
  return GetPlatformFromInterfaceName(ZMBaseData::GetRuntimeCoreData().buildInformationData.platform);
}

const IPlatform* ZMBaseRuntimePlatformHelper::CurrentPlatform() {
  return engine::World::Get().Part<Current>().platform;
}

}  // namespace ZM::Base
