/*
 * Asks for the result of a formula and takes the answer from number buttons. HandleOnShow connects
 * the buttons and SetUpQuestion picks the formula. A right tap closes the panel as passed; a wrong
 * one shakes it, and CountFailure then decides whether the lock ends.
 */
#include "ui-services/lock/ZMParentsLockChinaHard.h"

#include "framework/ZMBase.h"

namespace Inkleaf {

void ZMParentsLockChinaHard::PlayGuidanceRequiredSFX() {
  if (!ShowData.ShowConfig || !ShowData.ShowConfig->DisableSound) ZMParentsLockBase::PlayGuidanceRequiredSFX();
}

void ZMParentsLockChinaHard::HandleOnShow() {
  ZMParentsLockBase::HandleOnShow();
  const std::string title = ShowData.ShowConfig ? ShowData.ShowConfig->CustomTitle : "";
  customTitleText->SetText(title);
  customTitleText->Object().SetActive(!title.empty());
  for (auto* key : Object().GetAllBelow<ZMParentsLockChinaHardKeyPad>(engine::Include::Inactive)) {
    key->Button().onClick.Add(this, [this, key] { OnKeyPadButtonPressed(*key); });
  }
  SetUpQuestion();
}

void ZMParentsLockChinaHard::SetUpQuestion() {
  formula = formulasReader.GetRandomFormula();
  if (formula) return formulaText->SetText(formula->Text());
  ZMParentsLockLogger::LogError("ZMParentsLockChinaHard", "There is no formula to ask for");
  // Deferred, because Show sends its show event only after HandleOnShow returns, and closing right
  // here would report the close first.
  CallAfter(0, Bind(this, [this] { ForceClose(); }));
}

void ZMParentsLockChinaHard::OnKeyPadButtonPressed(const ZMParentsLockChinaHardKeyPad& key) {
  if (!IsInteractable || !formula) return;
  if (key.Number == formula->GetResult()) {
    Close(true);
    engine::Color tint = key.TargetGraphic().Tint();
    tint.r /= 2, tint.g /= 2, tint.b /= 2;
    key.TargetGraphic().SetTint(tint);
  } else {
    DoFailedAnimation(Bind(this, &ZMParentsLockChinaHard::CountFailure));
  }
}

void ZMParentsLockChinaHard::CountFailure() {
  // Counted after the shake, so the third wrong answer still shakes the card before it closes.
  // Without autoChangeMathQuestion, the same question stays for the next try.
  if (++failedAttempts >= FAILED_ATTEMPTS_ALLOWED) return Close(false);
  if (ZM::Base::ZMBase::Instance().RuntimeCoreData().baseInformationData.autoChangeMathQuestion) SetUpQuestion();
}

}  // namespace Inkleaf
