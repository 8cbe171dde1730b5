#pragma once

#include "engine/fields/Describe.h"

#include <string>

namespace Inkleaf {

struct LKInformationalBannerConfig {
  std::string title;
  std::string webviewUrl;
};
ENGINE_DESCRIBE(LKInformationalBannerConfig, (), (title, webviewUrl))

/// The teacher's page, for users who have paid and for those who haven't.
struct LKWechatTeacherConfig {
  std::string webviewBasicUrl;
  std::string webviewPremiumUrl;
};
ENGINE_DESCRIBE(LKWechatTeacherConfig, (), (webviewBasicUrl, webviewPremiumUrl))

/// Addresses and switches of pages for parents, as the backend sends them. What it leaves out is empty or off.
struct LKGameStoreData {
  std::string faqUrl;
  LKInformationalBannerConfig bannerOneConfig, bannerTwoConfig, bannerThreeConfig;
  LKWechatTeacherConfig wechatTeacherConfig;
  bool disableParentalLockForWebViews = false;  // the teacher's page opens without the parents' lock
};
ENGINE_DESCRIBE(LKGameStoreData, (),
                (faqUrl, bannerOneConfig, bannerTwoConfig, bannerThreeConfig, wechatTeacherConfig,
                 disableParentalLockForWebViews))

}  // namespace Inkleaf
