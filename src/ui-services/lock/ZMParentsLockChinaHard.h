#pragma once

#include "engine/ui/Surface.h"
#include "engine/ui/Text.h"
#include "ui-services/lock/ZMParentsLockBase.h"
#include "ui-services/lock/ZMParentsLockFormulas.h"

namespace Inkleaf {

/// A button with a number: { "ZMParentsLockChinaHardKeyPad": 56 }.
class ZMParentsLockChinaHardKeyPad : public engine::Component {
 public:
  int Number = 0;

  engine::Button& Button() const { return Object().Need<engine::Button>(); }
  engine::Surface& TargetGraphic() const { return Object().Need<engine::Surface>(); }
};
ENGINE_DESCRIBE(ZMParentsLockChinaHardKeyPad, (engine::Component), (Number))

/// Asks for the result of a multiplication or division, which is on one of its buttons.
class ZMParentsLockChinaHard : public ZMParentsLockBase {
 public:
  static constexpr int FAILED_ATTEMPTS_ALLOWED = 3;

  ZMParentsLockChinaHard() : ZMParentsLockBase(ZMParentsLockAnalytics::CnHard) {}

  engine::Ref<engine::Text> customTitleText, formulaText;

  /// Returns the question, or null if the list of formulas is empty.
  const std::optional<ZMParentsLockFormula>& Formula() const { return formula; }
  void OnKeyPadButtonPressed(const ZMParentsLockChinaHardKeyPad& key);

 private:
  void PlayGuidanceRequiredSFX() override;
  void HandleOnShow() override;
  void SetUpQuestion();
  void CountFailure();

  ZMParentsLockFormulasReader formulasReader;
  std::optional<ZMParentsLockFormula> formula;
  int failedAttempts = 0;
};
ENGINE_DESCRIBE(ZMParentsLockChinaHard, (ZMParentsLockBase), (customTitleText, formulaText))

}  // namespace Inkleaf
