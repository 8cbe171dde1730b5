#pragma once

#include "account/outside/OfficialAccountCode.h"
#include "account/panels/ZMAccountUIPanel.h"
#include "engine/ui/Image.h"
#include "ui-services/text/UIClickableText.h"

#include <cstdint>

namespace ZM::Account {

/// Shows a code to scan with another phone. While the code is valid, it checks a few times whether it was scanned.
class QRCodePanel : public ZMAccountUIPanel {
 public:
  void ApplyScanQRCodeResultTimeLimitationData(int boundCheckTimes, int boundCheckInterval);
  /// Shows a new code, valid for so many seconds, from a picture file.
  void ApplyQRCodeData(std::int64_t qrCodeExpireTime, const std::vector<std::uint8_t>& qrCodeBytes);
  void StopTimer();

 protected:
  virtual engine::Image& Code() const = 0;
  virtual void ShowValidity(bool isValid) = 0;
  /// The code that the binding manager holds.
  void ShowHeldCode();

 private:
  engine::Routine Expire(std::int64_t seconds);
  engine::Routine AskWhetherScanned();

  engine::RoutineHandle scanQRCodeResultTimer, qrCodeExpireTimer;
  int boundCheckTimes = 0, boundCheckInterval = 0;  // seconds
};
ENGINE_DESCRIBE(QRCodePanel, (ZMAccountUIPanel), ())

struct ZMAccountUIPanelQRCodePopupTexts {
  std::string Title, Introduction, Description, ButtonText;
};

class ZmAccountUiPanelAccountBindingSucceedPanelOrientationComponent : public ZMAccountUIPanelOrientationComponent {
 public:
  engine::Ref<engine::Button> btnSaveQRCodeAndOpenApp, scanOnDesk;
  engine::Ref<engine::Text> textTitle, textQRCodeIntroduction, textQRCodeScanFlow, textSaveQRCodeAndOpenAppButton;
  engine::Ref<OfficialAccountCode> imageQRCode;  // stays
  engine::Ref<engine::Image> rawImageQRCode;     // expires
};
ENGINE_DESCRIBE(ZmAccountUiPanelAccountBindingSucceedPanelOrientationComponent, (ZMAccountUIPanelOrientationComponent),
                (btnSaveQRCodeAndOpenApp, scanOnDesk, textTitle, textQRCodeIntroduction, textQRCodeScanFlow,
                 textSaveQRCodeAndOpenAppButton, imageQRCode, rawImageQRCode))

/// A code that links the accounts and can be renewed, or one that stays and can be saved.
class ZMAccountUIPanelQRCodePopup : public QRCodePanel {
 public:
  engine::Event<> OnBtnSaveQRCodeAndOpenAppClicked;  // of an expired code: a new one is wanted

  void Initialize() override;
  void SetupPanel(const ZMAccountUIPanelQRCodePopupTexts& texts, bool canRefreshQrCode);
  /// The code that doesn't expire.
  OfficialAccountCode& FixedCode() const { return *Page().imageQRCode; }

 protected:
  engine::Image& Code() const override { return *Page().rawImageQRCode; }
  void ShowValidity(bool isValid) override;
  void HandleOnPanelOpened() override;

 private:
  ZmAccountUiPanelAccountBindingSucceedPanelOrientationComponent& Page() const {
    return Layout<ZmAccountUiPanelAccountBindingSucceedPanelOrientationComponent>();
  }

  bool canRefresh = false;
};
ENGINE_DESCRIBE(ZMAccountUIPanelQRCodePopup, (QRCodePanel), ())

class ZMAccountUIPanelAccountBindingQRCodePageOrientationComponent : public ZMAccountUIPanelOrientationComponent {
 public:
  engine::Ref<engine::Image> rawImageQRCode;
  engine::Ref<Base::UIClickableText> textQRCodeTimeOutMessage;  // its link requests a new code
  engine::Ref<engine::Text> textQRCodePageHeader, textQRCodeIntroductionMessage, textQRCodeSafeTipMessage;
};
ENGINE_DESCRIBE(ZMAccountUIPanelAccountBindingQRCodePageOrientationComponent, (ZMAccountUIPanelOrientationComponent),
                (rawImageQRCode, textQRCodeTimeOutMessage, textQRCodePageHeader, textQRCodeIntroductionMessage,
                 textQRCodeSafeTipMessage))

/// The QR code for linking the accounts, as a page of its own.
class ZMAccountUIPanelAccountBindingQRCodePage : public QRCodePanel {
 public:
  engine::Event<> OnRefreshQRCodeTextClicked;

  void Initialize() override;

 protected:
  engine::Image& Code() const override { return *Page().rawImageQRCode; }
  void ShowValidity(bool isValid) override;
  void HandleOnPanelOpened() override { ShowHeldCode(); }

 private:
  ZMAccountUIPanelAccountBindingQRCodePageOrientationComponent& Page() const {
    return Layout<ZMAccountUIPanelAccountBindingQRCodePageOrientationComponent>();
  }
};
ENGINE_DESCRIBE(ZMAccountUIPanelAccountBindingQRCodePage, (QRCodePanel), ())

/// For other products' layouts, whose popup asks whether to link the accounts.
class ZMAccountUIPanelBindingPopupOrientationComponent : public ZMAccountUIPanelOrientationComponent {
 public:
  engine::Ref<engine::SceneObject> popupContainer;
  engine::Ref<engine::Text> messageText, okButtonText, cancelButtonText;
  engine::Ref<engine::Button> okButton, cancelButton;
  engine::Ref<engine::Image> popUpHeaderImage;
};
ENGINE_DESCRIBE(ZMAccountUIPanelBindingPopupOrientationComponent, (ZMAccountUIPanelOrientationComponent),
                (popupContainer, messageText, okButtonText, cancelButtonText, okButton, cancelButton, popUpHeaderImage))

}  // namespace ZM::Account
