#pragma once

#include "account/outside/OfficialAccountCode.h"
#include "engine/ui/Button.h"

namespace Inkleaf {

/// The official account's code, to be saved and scanned with WeChat on the same device.
class FollowOfficialWeChatAccountPopup : public engine::Component {
 public:
  enum class Result { Closed, NotSaved, Saved };

  engine::Ref<engine::Button> saveButton, backButton, scanOnDesk;
  engine::Ref<ZM::Account::OfficialAccountCode> qrCode;

  /// Once: it goes when it is closed.
  void Show(engine::Callback<Result> callback);

 private:
  /// The code stands beside the steps, or above them on an upright screen.
  void FitScreen();
  void ScanOnDesk();
  void Save();
  void Close(Result result);

  engine::Callback<Result> closeCallback;
};
ENGINE_DESCRIBE(FollowOfficialWeChatAccountPopup, (engine::Component), (saveButton, backButton, scanOnDesk, qrCode))

}  // namespace Inkleaf
