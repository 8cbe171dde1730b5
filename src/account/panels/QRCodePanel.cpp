#include "account/panels/QRCodePanel.h"

#include "account/desk/OutsideWorld.h"
#include "account/outside/ZMAccountBindingManager.h"
#include "engine/drawing/ImageFile.h"
#include "ui-services/webview/ZMBaseWebView.h"

#include <fmt/format.h>

using namespace engine;

namespace ZM::Account {

void QRCodePanel::ApplyScanQRCodeResultTimeLimitationData(int times, int interval) {
  boundCheckTimes = times;
  boundCheckInterval = interval;
}

void QRCodePanel::ApplyQRCodeData(std::int64_t qrCodeExpireTime, const std::vector<std::uint8_t>& qrCodeBytes) {
  StopTimer();
  ShowValidity(true);
  qrCodeExpireTimer = Start(Expire(qrCodeExpireTime));
  scanQRCodeResultTimer = Start(AskWhetherScanned());
  Code().SetTexture(ImageFile::Open(qrCodeBytes));
}

void QRCodePanel::ShowHeldCode() {
  const ZMAccountBindingManager& binding = ZMAccountBindingManager::Instance();
  ApplyScanQRCodeResultTimeLimitationData(binding.BoundCheckTimes, binding.BoundCheckInterval);
  ApplyQRCodeData(binding.QRCodeExpireTime, binding.QRCodeBytes);
}

void QRCodePanel::StopTimer() {
  scanQRCodeResultTimer.Stop();
  qrCodeExpireTimer.Stop();
}

Routine QRCodePanel::Expire(std::int64_t seconds) {
  co_await RealSeconds(static_cast<double>(seconds));
  scanQRCodeResultTimer.Stop();
  ShowValidity(false);
}

Routine QRCodePanel::AskWhetherScanned() {
  for (int left = boundCheckTimes; left > 0; --left) {
    co_await RealSeconds(boundCheckInterval);
    ZMAccountBindingManager::Instance().TryRequestAccountBindingStatus();
  }
}

void ZMAccountUIPanelQRCodePopup::Initialize() {
  QRCodePanel::Initialize();
  SetMainButton(*Page().btnSaveQRCodeAndOpenApp, [this] { OnBtnSaveQRCodeAndOpenAppClicked(); });
  // No phone can reach the local backend, so the parent can open the code's link here.
  Page().scanOnDesk->Object().SetActive(OutsideWorld::IsThere());
  Page().scanOnDesk->onClick.Add(
      this, [] { Base::WebView::ZMBaseWebView::OpenWebView(OutsideWorld::Address("/wechat/scan")); });
}

void ZMAccountUIPanelQRCodePopup::SetupPanel(const ZMAccountUIPanelQRCodePopupTexts& texts, bool canRefreshQrCode) {
  canRefresh = canRefreshQrCode;
  Page().textTitle->SetText(texts.Title);
  Page().textQRCodeIntroduction->SetText(texts.Introduction);
  Page().textQRCodeScanFlow->SetText(texts.Description);
  Page().textSaveQRCodeAndOpenAppButton->SetText(texts.ButtonText);
  Page().imageQRCode->Object().SetActive(!canRefresh);
  Page().rawImageQRCode->Object().SetActive(canRefresh);
  ShowValidity(true);
}

void ZMAccountUIPanelQRCodePopup::ShowValidity(bool isValid) {
  Page().textQRCodeScanFlow->Object().SetActive(isValid || !canRefresh);
  Page().btnSaveQRCodeAndOpenApp->Object().SetActive(!isValid || !canRefresh);
}

void ZMAccountUIPanelQRCodePopup::HandleOnPanelOpened() {
  if (canRefresh) ShowHeldCode();
}

void ZMAccountUIPanelAccountBindingQRCodePage::Initialize() {
  QRCodePanel::Initialize();
  const ZMAccountBindingManager& binding = ZMAccountBindingManager::Instance();
  Page().textQRCodePageHeader->SetText(binding.GetLocalizedMessage("BindingQRCodePageHeaderTextKey"));
  Page().textQRCodeIntroductionMessage->SetText(binding.GetLocalizedMessage("BindingQRCodePageIntroductionTextKey"));
  Page().textQRCodeSafeTipMessage->SetText(binding.GetLocalizedMessage("BindingQRCodePageSafeTipMessageTextKey"));
  // The same text is the caption of the popup's button.
  Page().textQRCodeTimeOutMessage->SetText(
      fmt::format("<a href=refresh>{}</a>", binding.GetLocalizedMessage("BindingQRCodeTimeOutMessageTextKey")));
  Page().textQRCodeTimeOutMessage->OnLinkClicked().Add(this,
                                                       [this](const std::string&) { OnRefreshQRCodeTextClicked(); });
  ShowValidity(true);
}

void ZMAccountUIPanelAccountBindingQRCodePage::ShowValidity(bool isValid) {
  Page().textQRCodeSafeTipMessage->Object().SetActive(isValid);
  Page().textQRCodeTimeOutMessage->Object().SetActive(!isValid);
}

}  // namespace ZM::Account
