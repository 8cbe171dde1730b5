#pragma once

#include "engine/base/Ref.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "framework/language/ZMBaseLanguageTextSnippet.h"
#include "ui-services/lock/ZMParentsLockAnalytics.h"
#include "ui-services/lock/ZMParentsLockData.h"

namespace Inkleaf {

/// A panel of the parents' lock: it springs in, shakes after a wrong answer, tells how it went, and is gone. Nothing on
/// it can be used while it moves. Each kind derives its question.
class ZMParentsLockBase : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> scaleAnimationTarget;  // springs in and out
  engine::Ref<engine::Rectangle> failedAnimationTarget;   // shakes
  engine::Ref<engine::Button> closeButton;
  float CloseDelayDuration = 0.4f;  // seconds between the right answer and closing
  float CloseDuration = 0.4f;       // in which it shrinks after the last wrong one

  engine::Event<> OnParentsLockOpen, OnParentsLockPanelScaleFinished;
  engine::Event<bool> OnParentsLockDestroy;  // whether it was passed

  void Show(engine::Callback<const ZMParentsLockStatus&> outcome, engine::Callback<> close,
            ZMParentsLockDataManager::ShowData data);
  /// As not passed, at once.
  virtual void ForceClose();
  bool HasAnswered() const { return hasAnswered; }
  /// It is fully open and waits for an answer.
  bool CanBeUsed() const { return IsInteractable && !hasAnswered; }

  void OnDestroyed() override;
  void OnRectChanged() override;

 protected:
  explicit ZMParentsLockBase(const ZMParentsLockAnalytics& analytics) : AnalyticsHelper(analytics) {}

  virtual void PlayGuidanceRequiredSFX();
  virtual void HandleOnShow();
  virtual void HandleOnPressAndroidBackButton() { OnCloseButtonPressed(); }
  void OnCloseButtonPressed();

  /// true when a grown-up has passed, false after the last wrong answer.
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

/// At the top of each lock's template, which has a panel for either way up.
class ZMParentsLockOrientationSelector : public engine::Component {
 public:
  engine::Ref<ZMParentsLockBase> landscapeParentsLock, portraitParentsLock;

  /// The one that fits the screen. Both are hidden.
  ZMParentsLockBase& GetParentsLock() const;
};
ENGINE_DESCRIBE(ZMParentsLockOrientationSelector, (engine::Component), (landscapeParentsLock, portraitParentsLock))

/// Tells a child who can't read to get a grown-up.
struct ZMBaseParentalGuidance {
  static void PlayGuidanceRequiredSFX(bool ignoreGameSFXState);
  /// Unless something else is heard by now.
  static void StopGuidanceRequiredSFX();
};

class ZMBaseLanguageTextSnippetParentsLock : public ZM::Base::ZMBaseLanguageTextSnippet {
 public:
  std::string GetModuleKey() const override { return "ZMBase"; }
};
ENGINE_DESCRIBE(ZMBaseLanguageTextSnippetParentsLock, (ZM::Base::ZMBaseLanguageTextSnippet), ())

}  // namespace Inkleaf
