#pragma once

#include "engine/base/Callback.h"

#include <string>

namespace Inkleaf {

/// Shows the page with the WeChat code of the family's teacher. The page's address is requested once for each user.
struct LKWeChatTeacherUtils {
  /// Calls back with the address. Never calls back if nobody is signed in, or if there is no address.
  static void GetWechatTeacherQrCodeUrl(engine::Callback<const std::string&> callback = {});
  /// Shows the page, unless a module is on the screen.
  static void ShowWeChatTeacherQRCode();
  static void ShowWeChatTeacherQRCode(const std::string& url);

  /// Shows the page once for each user, if shouldShowWebView is true.
  static void TryToShowWeChatTeacherQRCodeForFirstTimeLogin(bool shouldShowWebView);
  static void ShowedFirstTimeLoginQrCode();
  static bool ShouldShowFirstTimeLoginQrCode();
  static std::string GetUserFirstTimeLoginQrCodeShowedKey();
};

}  // namespace Inkleaf
