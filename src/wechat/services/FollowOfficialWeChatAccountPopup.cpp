#include "wechat/services/FollowOfficialWeChatAccountPopup.h"

#include "account/desk/OutsideWorld.h"
#include "engine/run/Screen.h"
#include "engine/ui/Line.h"
#include "ui-services/general/LKGeneralPopup.h"
#include "ui-services/popups/ZMGenericPopupManager.h"
#include "ui-services/webview/ZMBaseWebView.h"

namespace Inkleaf {

using namespace ZM::Base::GenericPopup;
using ZM::Base::WebView::ZMBaseWebView;

void FollowOfficialWeChatAccountPopup::Show(engine::Callback<Result> callback) {
  closeCallback = std::move(callback);
  Object().SetActive(true);
  engine::Screen::OnChanged().Add(this, &FollowOfficialWeChatAccountPopup::FitScreen);
  FitScreen();
  saveButton->onClick.Add(this, &FollowOfficialWeChatAccountPopup::Save);
  backButton->onClick.Add(this, [this] { Close(Result::Closed); });
  // A phone can't open the local backend's code, so there is a button that simulates scanning it.
  scanOnDesk->Object().SetActive(ZM::Account::OutsideWorld::IsThere());
  scanOnDesk->onClick.Add(this, &FollowOfficialWeChatAccountPopup::ScanOnDesk);
}

void FollowOfficialWeChatAccountPopup::FitScreen() {
  Object().Need<engine::Row>().SetEnabled(!engine::Screen::IsPortrait());
  Object().Need<engine::Column>().SetEnabled(engine::Screen::IsPortrait());
}

/// Hides the popup while the page is open, because the popup would cover it.
void FollowOfficialWeChatAccountPopup::ScanOnDesk() {
  if (ZMBaseWebView::OpenWebView(ZM::Account::OutsideWorld::Address("/wechat/scan")) < 0) return;
  engine::SceneObject& popup = Object().NeedAbove<LKGeneralPopup>().Object();
  popup.SetActive(false);
  ZMBaseWebView::OnWebViewClosed().Add(this, [this, &popup](int) {
    ZMBaseWebView::OnWebViewClosed().RemoveAllOf(this);
    popup.SetActive(true);
  });
}

void FollowOfficialWeChatAccountPopup::Save() {
  using enum ZM::Account::OfficialAccountCode::SaveResult;
  saveButton->interactable = false;  // until the result is known
  qrCode->Save(Bind(this, [this](ZM::Account::OfficialAccountCode::SaveResult result) {
    if (result != NoCode) return Close(result == Saved ? Result::Saved : Result::NotSaved);
    saveButton->interactable = true;
    ZMGenericPopupManager::ShowPopup({"无法连接到服务器，请检查网络后重试。", "好的", HeaderIcons::Fenno_Annoyed});
  }));
}

void FollowOfficialWeChatAccountPopup::Close(Result result) {
  if (Object().IsDestroyed()) return;
  const auto callback = std::exchange(closeCallback, {});
  Object().NeedAbove<LKGeneralPopup>().OnPopupTapped(false);  // closes the surrounding LKGeneralPopup
  callback(result);
}

}  // namespace Inkleaf
