#pragma once

#include "engine/base/Callback.h"

#include <string>

namespace Inkleaf {

/// Shows the loading popup while the account is linked or unlinked. Closes it when there is a result, when the user
/// cancels in WeChat, when WeChat isn't installed, and when the family signs out.
class AccountWait : public engine::Owner {
 public:
  explicit AccountWait(std::string accessPoint) : accessPoint(std::move(accessPoint)) {}
  ~AccountWait() override { End(); }

  /// Gets whether it has succeeded, and the name of a message in ZMWeChatMessages.
  using Answer = engine::Callback<bool, const std::string&>;
  void ForBinding(Answer answer);
  void ForUnbinding(Answer answer);

 private:
  void Begin(Answer answer);
  void Finish(bool success, const std::string& message);
  void End();

  std::string accessPoint;
  Answer onAnswer;
  bool isWaiting = false;
};

}  // namespace Inkleaf
