#pragma once

#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"

namespace Inkleaf {

/// A button with an action of its own, on any page or in the menu. It needs a Button beside it, and is the top of the
/// template "NavigationMenuStandaloneButtons/" + the name of its class.
class LKNavigationUIStandaloneButton : public engine::Component {
 public:
  // It swings a few times and pauses for a while, as long as it may.
  float shakeDuration = 0.09f;        // of one swing
  glm::vec2 shakeBreakTime{1.5f, 2};  // between these
  float shakeAngle = 6;
  int shakeTimes = 8;

  /// Whether the menu shows it, on the pages that ask for it.
  virtual bool CanShowCondition() const = 0;
  virtual bool CanShakeCondition() const { return false; }
  /// Here it only counts the press, by the button's label.
  virtual void OnButtonPressed();

  void DoShake();
  void KillSequence() { sequence.Kill(); }

  void OnCreated() override;
  void OnEnabled() override { DoShake(); }

 private:
  engine::Tween sequence;
};
ENGINE_DESCRIBE(LKNavigationUIStandaloneButton, (engine::Component),
                (shakeDuration, shakeBreakTime, shakeAngle, shakeTimes))

/// Opens the parents' centre.
class LKMyCenterStandaloneButton : public LKNavigationUIStandaloneButton {
 public:
  bool CanShowCondition() const override { return true; }
  void OnButtonPressed() override;
};
ENGINE_DESCRIBE(LKMyCenterStandaloneButton, (LKNavigationUIStandaloneButton), ())

/// Opens the page of frequent questions, if the backend has named one.
class LKFAQStandaloneButton : public LKNavigationUIStandaloneButton {
 public:
  bool CanShowCondition() const override;
  void OnButtonPressed() override;
};
ENGINE_DESCRIBE(LKFAQStandaloneButton, (LKNavigationUIStandaloneButton), ())

}  // namespace Inkleaf
