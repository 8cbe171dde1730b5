#include "app/schedule/OfficialAccountPrompt.h"

#include "account/family/ZMAccountManager.h"
#include "common/log/LKLogger.h"
#include "engine/files/Preferences.h"
#include "framework/ZMBase.h"
#include "ui-services/general/LKGeneralPopup.h"
#include "ui-services/popups/ZMGenericPopupManager.h"
#include "wechat/ZMWeChat.h"

#include <boost/algorithm/string/trim.hpp>

namespace Inkleaf {

namespace {

using ZM::WeChat::ZMWeChat;

void Follow(bool wanted) {
  using namespace ZM::Base::GenericPopup;
  if (!wanted) return;
  if (!ZMWeChat::Instance().IsWeChatAppInstalled()) {
    ZMGenericPopupManager::ShowPopup({"你的设备还未安装微信，请安装微信后重试。", "确定", HeaderIcons::Fenno_Annoyed});
    return;
  }
  const std::string tag = "LK_DirectlyFollowWechatOfficialAccount";
  if (const auto* programs = ZMWeChat::Instance().GetMiniProgramConfigs()) {
    const auto found = std::ranges::find(*programs, tag, [](const auto& one) { return boost::trim_copy(one.tag); });
    if (found != programs->end()) return void(ZMWeChat::Instance().OpenWeChatMiniProgram(found->id, found->path));
  }
  LKLogger::LogError("Expected a WeChat mini program with the tag " + tag);
}

}  // namespace

void ShowWechatPopup(const std::string& accessPoint) {
  const auto* weChat = ZM::Account::ZMAccountManager::Instance().Profile().FindPlatform("wechat");
  if (weChat && weChat->isFollowingOfficialAccount) return;
  if (ZM::Base::ZMBase::Instance().RuntimeCoreData().gameInformationData.region == ZM::Base::ZMBaseRegion::Global) {
    constexpr auto kInvited = "InvitedToOfficialAccount";
    if (engine::Preferences::Has(kInvited)) return;
    engine::Preferences::SetInteger(kInvited, 1);
  }
  LKGeneralPopup::ShowPopup(LKPopupType::LKOfficalWeChatPopup, Follow, accessPoint);
}

}  // namespace Inkleaf
