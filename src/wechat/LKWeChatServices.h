#pragma once

#include "engine/base/Callback.h"

#include <string>

// What the application offers of WeChat. Nobody can bind an account yet, so there is nothing to offer.
namespace Inkleaf {

struct LKMyCenterWeChatBindingService {
  static void TryAddServiceToMyCenter() {}
};

struct LKMyCenterWechatUnbindingService {
  static void TryAddServiceToMyCenter() {}
};

struct LKWeChatTeacherUtils {
  static void GetWechatTeacherQrCodeUrl(engine::Callback<const std::string&> /*onReceived*/ = {}) {}
};

}  // namespace Inkleaf
