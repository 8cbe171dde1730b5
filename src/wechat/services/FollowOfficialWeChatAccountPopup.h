#pragma once

#include "account/outside/OfficialAccountCode.h"
#include "engine/ui/Button.h"

namespace Inkleaf {

/// Shows the official account's QR code, which parents save and then scan with WeChat on the same device.
class FollowOfficialWeChatAccountPopup : public engine::Component {
 public:
  enum class Result { Closed, NotSaved, Saved };

  engine::Ref<engine::Button> saveButton, backButton, scanOnDesk;
  engine::Ref<ZM::Account::OfficialAccountCode> qrCode;

  /// Call this only once: closing destroys the popup.
  void Show(engine::Callback<Result> callback);

 private:
  /// Places the code beside the instructions, or above them in portrait.
  void FitScreen();
  void ScanOnDesk();
  void Save();
  void Close(Result result);

  engine::Callback<Result> closeCallback;
};
ENGINE_DESCRIBE(FollowOfficialWeChatAccountPopup, (engine::Component), (saveButton, backButton, scanOnDesk, qrCode))

}  // namespace Inkleaf
