#pragma once

#include "engine/base/Callback.h"

#include <string>

namespace Inkleaf {

/// The page with the code of a family's teacher. Its address is fetched once for each user.
struct LKWeChatTeacherUtils {
  /// Calls back with an address, or not at all: nobody is signed in, or there is none.
  static void GetWechatTeacherQrCodeUrl(engine::Callback<const std::string&> callback = {});
  /// Unless a module is on the screen.
  static void ShowWeChatTeacherQRCode();
  static void ShowWeChatTeacherQRCode(const std::string& url);

  /// Once for each user, where the child's place in the course calls for it.
  static void TryToShowWeChatTeacherQRCodeForFirstTimeLogin(bool shouldShowWebView);
  static void ShowedFirstTimeLoginQrCode();
  static bool ShouldShowFirstTimeLoginQrCode();
  static std::string GetUserFirstTimeLoginQrCodeShowedKey();
};

}  // namespace Inkleaf
