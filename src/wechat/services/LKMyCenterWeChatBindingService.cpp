#include "wechat/services/LKMyCenterWeChatBindingService.h"

#include "account/outside/ZMAccountBindingManager.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "framework/proxies/ZMBaseAccountProxyManager.h"
#include "ui-services/general/LKGeneralPopup.h"
#include "ui-services/popups/AccountPages.h"
#include "ui-services/popups/ZMGenericPopupManager.h"
#include "wechat/ZMWeChat.h"
#include "wechat/ZMWeChatLogger.h"
#include "wechat/binding/ZMWeChatMessages.h"
#include "wechat/services/FollowOfficialWeChatAccountPopup.h"

namespace Inkleaf {

using namespace ZM::Base::GenericPopup;
using ZM::WeChat::ZMWeChat;
using ZM::WeChat::ZMWeChatMessages;

namespace {

ZM::Base::Account::IZMBaseAccountProxy& Account() { return ZM::Base::Account::ZMBaseAccountProxyManager::Instance(); }
bool IsBound() { return Account().IsUserLoggedIn() && Account().IsUserBoundToWeChat().isBound; }

void Say(const std::string& message, HeaderIcons icon, ZMGenericPopupManager::CloseCallback closed = {}) {
  ZMGenericPopupManager::ShowPopup(ZMGenericPopupConfiguration(message, "确定", icon), std::move(closed));
}
bool SayWhereWeChatIsMissing() {
  if (ZMWeChat::Instance().IsWeChatAppInstalled()) return false;
  Say("未安装微信。", HeaderIcons::Fenno_Annoyed);
  return true;
}

template <class T>
struct Entry {
  engine::Ref<engine::SceneObject> object;
  static engine::Ref<engine::SceneObject>& InCentre() { return engine::World::Get().Part<Entry>().object; }
};

template <class T>
void ListenToAccount(T* button, void (T::*refresh)()) {
  Account().OnUserDataRefreshRequestComplete.Add(button, [button, refresh](bool) { (button->*refresh)(); });
  Account().OnUserLoginStateChanged.Add(button, [button, refresh](bool) { (button->*refresh)(); });
}

}  // namespace

void LKMyCenterWeChatBindingService::TryAddServiceToMyCenter() {
  using Tile = LKMyCenterWeChatBindingButtonContent;
  auto& there = Entry<Tile>::InCentre();
  if (there) return;
  there = LKMyCenterWeChatBindingService().AddTile("LKMyCenterWeChatBindingButtonContent");
  if (there) there->Need<Tile>().Initialize();
}

void LKMyCenterWechatUnbindingService::TryAddServiceToMyCenter() {
  using Button = LKMyCenterWechatUnbindingButtonContent;
  auto& there = Entry<Button>::InCentre();
  if (there) return;
  there = LKMyCenterWechatUnbindingService().AddButton(
      "LKMyCenterWeChatUnbindingServiceButtonContent", +[] { Entry<Button>::InCentre()->Need<Button>().OnTapped(); });
  if (there) there->Need<Button>().Initialize();
}

// Linking.

void LKMyCenterWeChatBindingButtonContent::Initialize() {
  using Self = LKMyCenterWeChatBindingButtonContent;
  ZM::WeChat::ZMWeChatLanguageTextSnippet::AddBelow<ZM::WeChat::ZMWeChatLanguageTextSnippet>(Object());
  ListenToAccount(this, &Self::RefreshVisibility);
  Object().Need<engine::Button>().onClick.Add(this, &Self::OnTapped);
  RefreshVisibility();
}

void LKMyCenterWeChatBindingButtonContent::RefreshVisibility() { Object().SetActive(!IsBound()); }

void LKMyCenterWeChatBindingButtonContent::OnTapped() {
  if (Account().IsUserLoggedIn()) return CheckBinding();
  Start(AccountPages::Open(Bind(this, [] {
    Account().OpenAccountModule("MyCenter", {.forceSkipWelcomePageChina = true, .forceSkipWelcomePageGlobal = true});
  })));
}

void LKMyCenterWeChatBindingButtonContent::CheckBinding() {
  if (SayWhereWeChatIsMissing()) return;
  if (IsBound()) return TryFollowPublicAccount();
  // Without the backend's record, nothing handles the request.
  if (!ZM::Account::ZMAccountBindingManager::Instance().IsAccountBindingEnabled) {
    return HandleBinding(false, "BindingFailedTextKey");
  }
  wait.ForBinding(Bind(this, &LKMyCenterWeChatBindingButtonContent::HandleBinding));
  Account().TryOpenWeChatBinding();
}

void LKMyCenterWeChatBindingButtonContent::HandleBinding(bool success, const std::string& message) {
  RefreshVisibility();
  if (success) {
    return Say("绑定成功。", HeaderIcons::Zumo_Smile, Bind(this, [this](bool) { TryFollowPublicAccount(); }));
  }
  const auto& texts = ZMWeChatMessages::GetDictionary();
  const auto text = texts.find(message);
  Say("绑定失败:\n" + (text == texts.end() ? "" : text->second), HeaderIcons::Fenno_Annoyed);
}

void LKMyCenterWeChatBindingButtonContent::TryFollowPublicAccount() {
  using Popup = FollowOfficialWeChatAccountPopup;
  auto& popup = LKGeneralPopup::ShowPopup(LKPopupType::FollowOfficialAccountPopup, {}, AccessPoint);
  popup.NeedBelow<Popup>().Show(Bind(this, [this](Popup::Result result) {
    if (result == Popup::Result::NotSaved) {  // shows the code again, because there is no other way to it
      Say("保存二维码失败。", HeaderIcons::Fenno_Annoyed, Bind(this, [this](bool) { TryFollowPublicAccount(); }));
    }
    if (result == Popup::Result::Saved) Say("已保存二维码。", HeaderIcons::Zumo_Smile);
  }));
}

// Unlinking.

void LKMyCenterWechatUnbindingButtonContent::Initialize() {
  ZM::WeChat::ZMWeChatLanguageTextSnippet::AddBelow<ZM::WeChat::ZMWeChatLanguageTextSnippet>(Object());
  ListenToAccount(this, &LKMyCenterWechatUnbindingButtonContent::RefreshVisibility);
  RefreshVisibility();
}

/// The parent object is the button, which the parents' centre has created.
void LKMyCenterWechatUnbindingButtonContent::RefreshVisibility() { Object().Parent()->SetActive(IsBound()); }

void LKMyCenterWechatUnbindingButtonContent::OnTapped() {
  if (SayWhereWeChatIsMissing()) return;
  ZMGenericPopupManager::ShowPopup(
      ZMGenericPopupConfiguration("确定要解绑微信吗？", "确定", "取消", HeaderIcons::Fenno_Annoyed),
      Bind(this, [this](bool isSure) {
        if (isSure) Unbind();
      }));
}

void LKMyCenterWechatUnbindingButtonContent::Unbind() {
  if (!IsBound()) return;  // the family may have signed out while the popup was open
  wait.ForUnbinding(Bind(this, [this](bool success, const std::string&) {
    RefreshVisibility();
    Say(success ? "解绑微信成功" : "解绑微信失败", HeaderIcons::Fenno_Annoyed);
  }));
  Account().TryUnbindWeChat();
}

}  // namespace Inkleaf
