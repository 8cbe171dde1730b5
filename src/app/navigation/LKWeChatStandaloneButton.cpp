#include "app/navigation/LKWeChatStandaloneButton.h"

#include "account/family/ZMAccountManager.h"
#include "common/log/LKLogger.h"
#include "content/settings/ZMGameStoreDataBroadcaster.h"
#include "engine/files/Preferences.h"
#include "framework/ZMBase.h"
#include "sound/GeneralUISoundPlayer.h"
#include "ui-services/lock/ZMParentsLockManager.h"
#include "wechat/referral/ZMReferral2.h"
#include "wechat/services/LKWeChatTeacherUtils.h"

namespace Inkleaf {

using ZM::Base::ZMBase;

namespace {

constexpr auto kShakeKey = "NavigationMenuView_LKWeChatStandaloneButton";

}  // namespace

void LKWeChatStandaloneButton::OnEnabled() {
  canShake = engine::Preferences::Integer(kShakeKey, 1) == 1;
  LKNavigationUIStandaloneButton::OnEnabled();
}

void LKWeChatStandaloneButton::OnButtonPressed() {
  LKNavigationUIStandaloneButton::OnButtonPressed();
  LKLogger::Log("LKWeChatStandaloneButton: OnButtonPressed");
  GeneralUISoundPlayer::Instance().PlayUISound("LK_SFX_Click01", true);
  TurnOffShake();
  const auto store = ZMGameStoreDataBroadcaster::GetCachedGameStoreData();
  if (store && store->disableParentalLockForWebViews) return LKWeChatTeacherUtils::ShowWeChatTeacherQRCode();
  ZMParentsLockManager::Show(Bind(this, [](bool passed) {
    if (passed) LKWeChatTeacherUtils::ShowWeChatTeacherQRCode();
  }));
}

void LKWeChatStandaloneButton::TurnOffShake() {
  engine::Preferences::SetInteger(kShakeKey, 0);
  canShake = false;
}

bool LKReferralStandaloneButton::CanShowCondition() const {
  return ZMReferral2::Instance().IsReferralEnabled() &&
         !ZMBase::Instance().RuntimeCoreData().gameInformationData.reviewMode &&
         ZM::Account::ZMAccountManager::Instance().GetAccountType() == ZM::Account::ZMAccountData::PhoneNumber;
}

void LKReferralStandaloneButton::OnButtonPressed() {
  LKNavigationUIStandaloneButton::OnButtonPressed();
  if (!ZMBase::IsOnScreen()) ZMReferral2::Instance().OpenReferralPage("MainPage");
}

}  // namespace Inkleaf
