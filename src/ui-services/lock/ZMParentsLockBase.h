#pragma once

#include "engine/base/Ref.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "framework/language/ZMBaseLanguageTextSnippet.h"
#include "ui-services/lock/ZMParentsLockAnalytics.h"
#include "ui-services/lock/ZMParentsLockData.h"

namespace Inkleaf {

/// The base class of the parents' lock panels. It animates the panel, shakes it after a wrong answer, reports the
/// result, and closes it. Input is ignored during animations. Each derived class asks its own question.
class ZMParentsLockBase : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> scaleAnimationTarget;  // springs in and out
  engine::Ref<engine::Rectangle> failedAnimationTarget;   // shakes
  engine::Ref<engine::Button> closeButton;
  float CloseDelayDuration = 0.4f;  // seconds between the right answer and closing
  float CloseDuration = 0.4f;       // seconds of the closing animation after the last wrong answer

  engine::Event<> OnParentsLockOpen, OnParentsLockPanelScaleFinished;
  engine::Event<bool> OnParentsLockDestroy;  // passes whether the lock was passed

  void Show(engine::Callback<const ZMParentsLockStatus&> outcome, engine::Callback<> close,
            ZMParentsLockDataManager::ShowData data);
  /// Closes the panel at once. The lock counts as not passed.
  virtual void ForceClose();
  bool HasAnswered() const { return hasAnswered; }
  /// Returns whether the panel is fully open and waits for an answer.
  bool CanBeUsed() const { return IsInteractable && !hasAnswered; }

  void OnDestroyed() override;
  void OnRectChanged() override;

 protected:
  explicit ZMParentsLockBase(const ZMParentsLockAnalytics& analytics) : AnalyticsHelper(analytics) {}

  virtual void PlayGuidanceRequiredSFX();
  virtual void HandleOnShow();
  virtual void HandleOnPressAndroidBackButton() { OnCloseButtonPressed(); }
  void OnCloseButtonPressed();

  /// Closes the panel after the right answer (true) or the last wrong one (false).
  void Close(bool unlocked);
  void DoFailedAnimation(engine::Callback<> onCompleted);

  const ZMParentsLockAnalytics& AnalyticsHelper;
  ZMParentsLockDataManager::ShowData ShowData;
  bool IsInteractable = true;

 private:
  engine::Routine CloseOnSucceed();
  engine::Routine Shake(engine::Callback<> onCompleted);
  void DoCloseActions(bool unlocked);

  engine::Callback<const ZMParentsLockStatus&> OnOutcomeCallback;
  engine::Callback<> OnClose;
  engine::RoutineHandle closeOnSucceedRoutine, shakeRoutine;
  bool isUnlocked = false, hasAnswered = false;
};
ENGINE_DESCRIBE(ZMParentsLockBase, (engine::Component),
                (scaleAnimationTarget, failedAnimationTarget, closeButton, CloseDelayDuration, CloseDuration))

/// The root component of each lock's template, which has one panel for landscape and one for portrait.
class ZMParentsLockOrientationSelector : public engine::Component {
 public:
  engine::Ref<ZMParentsLockBase> landscapeParentsLock, portraitParentsLock;

  /// Hides both panels, and returns the one that fits the screen.
  ZMParentsLockBase& GetParentsLock() const;
};
ENGINE_DESCRIBE(ZMParentsLockOrientationSelector, (engine::Component), (landscapeParentsLock, portraitParentsLock))

/// Plays a voice that asks children to get a grown-up.
struct ZMBaseParentalGuidance {
  static void PlayGuidanceRequiredSFX(bool ignoreGameSFXState);
  /// Stops the voice, unless another sound has replaced it.
  static void StopGuidanceRequiredSFX();
};

class ZMBaseLanguageTextSnippetParentsLock : public ZM::Base::ZMBaseLanguageTextSnippet {
 public:
  std::string GetModuleKey() const override { return "ZMBase"; }
};
ENGINE_DESCRIBE(ZMBaseLanguageTextSnippetParentsLock, (ZM::Base::ZMBaseLanguageTextSnippet), ())

}  // namespace Inkleaf
