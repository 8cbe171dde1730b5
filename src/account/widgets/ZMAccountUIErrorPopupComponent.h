#pragma once

#include "engine/ui/Text.h"

namespace ZM::Account {

/// The banner over a page's heading that tells what went wrong. It hides itself.
class ZMAccountUIErrorPopupComponent : public engine::Component {
 public:
  static constexpr double ShowDuration = 2.3;

  engine::Ref<engine::Text> messageText, errorCodeText;

  /// A new message replaces the previous one, and is shown for the full time. Only the last callback is called.
  void Show(const std::string& message, const std::string& errorCode, engine::Callback<> onClose = {});
  void Close();

 private:
  engine::Callback<> onCloseCallback;
  engine::DelayedCall closing;
  std::optional<glm::vec2> place;
};
ENGINE_DESCRIBE(ZMAccountUIErrorPopupComponent, (engine::Component), (messageText, errorCodeText))

}  // namespace ZM::Account
