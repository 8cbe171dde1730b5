#pragma once

#include "account/family/AccountCodes.h"
#include "engine/drawing/PictureAsset.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

namespace ZM::Account {

/// How long to wait for another code, by what it is for and the number that it goes to. It begins when a code was
/// really sent, and outlives the page.
struct ZMAccountCountDown {
  static std::string AccessPointOf(ZMAccountAPIValidationCodeType type, const std::string& mobileNumber);
  /// The whole seconds that are left. Where none runs, one of the default begins.
  static int GetCountDownByAccessPoint(const std::string& accessPoint, int defaultTime);
  /// 0 where none runs, and null where none has ever begun.
  static std::optional<int> GetCountDownByAccessPoint(const std::string& accessPoint);
  /// Also where one still runs.
  static void Restart(const std::string& accessPoint, int seconds);
};

/// Beside the button that asks for the code of a text message. It shows the count-down of the number that is in the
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
  /// Once it has counted down.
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

/// Beside such a button: gives a text one colour while it can be pressed, and another while it can't.
class IGTextColorBasedOnButton : public engine::Component {
 public:
  engine::Ref<engine::Text> textToChange;
  engine::Color interactableEnableColor, interactableDisableColor;

  void OnStarted() override;
};
ENGINE_DESCRIBE(IGTextColorBasedOnButton, (engine::Component),
                (textToChange, interactableEnableColor, interactableDisableColor))

}  // namespace ZM::Account
