#pragma once

#include "account/family/AccountCodes.h"
#include "engine/drawing/PictureAsset.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

namespace ZM::Account {

/// Count-downs until another code can be requested, one for each purpose and number. A count-down begins when a code
/// was really sent, and continues after the page has closed.
struct ZMAccountCountDown {
  static std::string AccessPointOf(ZMAccountAPIValidationCodeType type, const std::string& mobileNumber);
  /// Returns the remaining whole seconds. If no count-down is running, one of `defaultTime` seconds begins.
  static int GetCountDownByAccessPoint(const std::string& accessPoint, int defaultTime);
  /// Returns 0 if the count-down has ended, and null if none has ever begun.
  static std::optional<int> GetCountDownByAccessPoint(const std::string& accessPoint);
  /// Starts a count-down, even if one is still running.
  static void Restart(const std::string& accessPoint, int seconds);
};

/// For the button, on the same object, that requests a code by text message. Shows the count-down for the number in the
/// form.
class ZMAccountAuthenticationSMSCodeButton : public engine::Component {
 public:
  static constexpr int DefaultCountdownTime = 60;

  engine::Ref<engine::Text> label;
  engine::Asset<engine::VectorPicture> quietPicture;  // in place of the button's own, while it can't be pressed

  engine::Event<bool> OnInteractableChanged;

  void Initialize();
  void AddOnClickListener(engine::Callback<> listener) { Control().onClick.Add(std::move(listener)); }
  void Click() { Control().Click(); }
  /// See ZMAccountCountDown.
  void SetAccessPoint(const std::string& value);
  bool IsCountingDown() const { return Remaining() > 0; }
  /// The button becomes active only after the count-down.
  void TryToggleInteractable(bool isInteractable);

  void OnLateFrame() override { Show(); }

 private:
  engine::Button& Control() const { return Object().Need<engine::Button>(); }
  int Remaining() const { return ZMAccountCountDown::GetCountDownByAccessPoint(accessPoint).value_or(0); }
  void Show();

  std::string accessPoint;
  bool mayAsk = true;
  engine::Asset<engine::VectorPicture> ownPicture;
};
ENGINE_DESCRIBE(ZMAccountAuthenticationSMSCodeButton, (engine::Component), (label, quietPicture))

class ZMAccountSMSCodeButton : public ZMAccountAuthenticationSMSCodeButton {};
ENGINE_DESCRIBE(ZMAccountSMSCodeButton, (ZMAccountAuthenticationSMSCodeButton), ())

/// For the same button: gives a text one colour while the button can be pressed, and another while it can't.
class IGTextColorBasedOnButton : public engine::Component {
 public:
  engine::Ref<engine::Text> textToChange;
  engine::Color interactableEnableColor, interactableDisableColor;

  void OnStarted() override;
};
ENGINE_DESCRIBE(IGTextColorBasedOnButton, (engine::Component),
                (textToChange, interactableEnableColor, interactableDisableColor))

}  // namespace ZM::Account
