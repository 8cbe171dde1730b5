#pragma once

#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"

namespace Inkleaf {

/// A button with an action of its own, on any page or in the menu. It needs a Button on the same object, and is the
/// root of the template "NavigationMenuStandaloneButtons/" + its class name.
class LKNavigationUIStandaloneButton : public engine::Component {
 public:
  // Shakes a few times and pauses, repeatedly, as long as it is allowed to.
  float shakeDuration = 0.09f;        // of one shake
  glm::vec2 shakeBreakTime{1.5f, 2};  // pauses between them
  float shakeAngle = 6;
  int shakeTimes = 8;

  /// Whether the menu shows it on pages that request it.
  virtual bool CanShowCondition() const = 0;
  virtual bool CanShakeCondition() const { return false; }
  /// By default it only sends an analytics event with the button's label.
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

/// Opens the page of frequent questions, if the backend has one.
class LKFAQStandaloneButton : public LKNavigationUIStandaloneButton {
 public:
  bool CanShowCondition() const override;
  void OnButtonPressed() override;
};
ENGINE_DESCRIBE(LKFAQStandaloneButton, (LKNavigationUIStandaloneButton), ())

}  // namespace Inkleaf
