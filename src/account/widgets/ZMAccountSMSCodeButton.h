#pragma once

#include "engine/drawing/PictureAsset.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

namespace ZM::Account {

/// Beside the button that asks for the code of a text message. Then it counts down until it may ask again, also while
/// its page is hidden.
class ZMAccountAuthenticationSMSCodeButton : public engine::Component {
 public:
  static constexpr int DefaultCountdownTime = 60;

  engine::Ref<engine::Text> label;
  engine::Asset<engine::VectorPicture> countingPicture;  // in place of the button's own

  engine::Event<bool> OnInteractableChanged;

  void Initialize();
  void AddOnClickListener(engine::Callback<> listener) { Control().onClick.Add(std::move(listener)); }
  void Click() { Control().Click(); }
  void StartRetryCountdown() { StartRetryCountdownWithCountdownTime(DefaultCountdownTime); }
  void StartRetryCountdownWithCountdownTime(int seconds);
  void EndRetryCountdown() { StartRetryCountdownWithCountdownTime(0); }
  bool IsCountingDown();
  void TryToggleInteractable(bool isInteractable);

  void OnLateFrame() override { Count(); }

 private:
  engine::Button& Control() const { return Object().Need<engine::Button>(); }
  void Count();
  void Show(bool isInteractable, const std::string& text);

  bool isCountingDown = false;
  bool mayAsk = true;  // once it has counted down
  int endTime = 0;     // in whole seconds that no time scale changes
  int remainingTime = 0;
  engine::Asset<engine::VectorPicture> ownPicture;
};
ENGINE_DESCRIBE(ZMAccountAuthenticationSMSCodeButton, (engine::Component), (label, countingPicture))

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

/// Count-downs that outlive their pages, by who asks.
struct ZMAccountCountDown {
  /// The whole seconds that are left. Where none runs, one of the default begins.
  static int GetCountDownByAccessPoint(const std::string& accessPoint, int defaultTime);
  /// 0 where none runs.
  static int GetCountDownByAccessPoint(const std::string& accessPoint);
  /// Also where one still runs.
  static void Restart(const std::string& accessPoint, int seconds);
};

}  // namespace ZM::Account
