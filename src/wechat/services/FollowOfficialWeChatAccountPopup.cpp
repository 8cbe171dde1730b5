#include "wechat/services/FollowOfficialWeChatAccountPopup.h"

#include "account/desk/OutsideWorld.h"
#include "account/outside/ZMAccountBindingManager.h"
#include "account/outside/ZMAccountPhotoSaver.h"
#include "engine/drawing/ImageFile.h"
#include "engine/files/Files.h"
#include "engine/run/Screen.h"
#include "engine/ui/Line.h"
#include "framework/data/ZMBaseServers.h"
#include "ui-services/general/LKGeneralPopup.h"
#include "ui-services/webview/ZMBaseWebView.h"
#include "wechat/binding/ZMWeChatAPIRequest.h"

namespace Inkleaf {

using ZM::Base::WebView::ZMBaseWebView;

namespace {

std::string Address(const char* path) {
  return ZM::Base::ZMBaseServers::Get().Address(std::string("{backend}") + path);
}

}  // namespace

void FollowOfficialWeChatAccountPopup::Show(engine::Callback<Result> callback) {
  closeCallback = std::move(callback);
  Object().SetActive(true);
  engine::Screen::OnChanged().Add(this, &FollowOfficialWeChatAccountPopup::FitScreen);
  FitScreen();
  saveButton->onClick.Add(this, &FollowOfficialWeChatAccountPopup::Save);
  backButton->onClick.Add(this, [this] { Close(Result::Closed); });
  // No phone reaches this computer, so the parent follows the code here.
  scanOnDesk->Object().SetActive(ZM::Account::OutsideWorld::IsThere());
  scanOnDesk->onClick.Add(this, &FollowOfficialWeChatAccountPopup::ScanOnDesk);
  ZM::WeChat::ZMWeChatAPIRequest::GetRequest(
      Address("/wechat/codes/follow.png"),
      engine::Callback<const std::vector<std::uint8_t>&>(this, &FollowOfficialWeChatAccountPopup::HandleCode));
}

void FollowOfficialWeChatAccountPopup::FitScreen() {
  Object().Need<engine::Row>().SetEnabled(!engine::Screen::IsPortrait());
  Object().Need<engine::Column>().SetEnabled(engine::Screen::IsPortrait());
}

/// The popup would lie over the page.
void FollowOfficialWeChatAccountPopup::ScanOnDesk() {
  if (ZMBaseWebView::OpenWebView(Address("/wechat/scan")) < 0) return;
  engine::SceneObject& popup = Object().GetAbove<LKGeneralPopup>()->Object();
  popup.SetActive(false);
  ZMBaseWebView::OnWebViewClosed().Add(this, [this, &popup](int) {
    ZMBaseWebView::OnWebViewClosed().RemoveAllOf(this);
    popup.SetActive(true);
  });
}

void FollowOfficialWeChatAccountPopup::HandleCode(const std::vector<std::uint8_t>& picture) {
  if (picture.empty()) return;
  qrCode->SetTexture(engine::ImageFile::Open(picture));
  const auto path = engine::Files::DataFolder() / "AccountBindingSucceedQRCode.png";
  if (engine::Files::Write(path, std::span(picture))) photoPath = path;
}

void FollowOfficialWeChatAccountPopup::Save() {
  if (photoPath.empty()) return Close(Result::NotSaved);
  saveButton->interactable = false;  // until it is known how it went
  auto& saver = ZM::Account::ZMAccountPhotoSaver::Instance();
  saver.OnDenied.Add(this, [this] { Close(Result::NotSaved); });
  saver.OnSavedPhotoFailed.Add(this, [this] { Close(Result::NotSaved); });
  saver.OnSavedPhotoSucceed.Add(this, [this] {
    ZM::Account::ZMAccountBindingManager::Instance().OpenSocialApp();
    Close(Result::Saved);
  });
  saver.TrySavePhoto(photoPath);
}

void FollowOfficialWeChatAccountPopup::Close(Result result) {
  if (Object().IsDestroyed()) return;
  const auto callback = std::exchange(closeCallback, {});
  Object().GetAbove<LKGeneralPopup>()->OnPopupTapped(false);  // the whole popup goes
  callback(result);
}

}  // namespace Inkleaf
