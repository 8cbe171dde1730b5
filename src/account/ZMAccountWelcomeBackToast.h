#pragma once

#include "engine/ui/Text.h"

#include <string>

namespace ZM::Account {

/// "Welcome Back, Lele" slides in from above, stays for a moment and slides out.
class ZMAccountWelcomeBackToastUI : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> animationTargetRectTransform;
  engine::Ref<engine::Text> welcomeBackText;

  void Show(const std::string& text);

 private:
  engine::Routine SlideInAndOut();
};
ENGINE_DESCRIBE(ZMAccountWelcomeBackToastUI, (engine::Component), (animationTargetRectTransform, welcomeBackText))

struct ZMAccountWelcomeBackToast {
  /// Shows the toast for the current child, unless one is already on the screen.
  static void TryShowToast();
};

}  // namespace ZM::Account
