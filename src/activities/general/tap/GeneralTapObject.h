#pragma once

#include "engine/assets/Resources.h"
#include "lesson/chains/FinishListener.h"
#include "lesson/stage/hints/NextMove.h"
#include "lesson/touch/TapChecker.h"

#include <optional>

namespace engine {
class VectorPicture;
}
namespace ZM::LK::Core {
class LessonAnimal;
}

namespace ZM::LK::Lesson {

/// A right or wrong thing to tap. It reports taps to its game; the game then starts its steps.
class GeneralTapObject : public Core::InteractBehaviourTrigger {
 public:
  bool correct = true;
  engine::Ref<Core::TapChecker> tapChecker;     // default: the first on its object or below
  int tapCount = 1;                             // taps needed before the game is notified
  engine::Ref<engine::SceneObject> hintVisual;  // the part that hops, shakes and shrinks

  /// Shows the copy, and names it after its picture, so that scripts and logs can tell the things apart.
  GeneralTapObject& CopyTo(engine::SceneObject& parent, const engine::Asset<engine::VectorPicture>& picture,
                           bool isCorrect) const;
  /// At Visual/Icon, if that exists.
  void SetPicture(const engine::Asset<engine::VectorPicture>& picture);

  void Setup(engine::Callback<GeneralTapObject&> tapCallback);
  /// Whether taps count. Initially they don't.
  void ToggleTapCount(bool enable) { checkTapCount = enable; }
  /// Whether it can be touched at all.
  void ToggleEnable(bool enable);
  bool IsTriggered() const { return triggered; }
  bool ReachTapCount() const { return currentCount >= tapCount; }
  /// Its last tap was refused: the thing still has to be tapped.
  void ForgetTap() { --currentCount; }
  /// A tap on the first right one that can be touched and isn't found yet.
  static std::optional<Core::NextMove> NextOf(const std::vector<engine::Ref<GeneralTapObject>>& things);
  /// Whether a child can still tap a wrong one.
  static bool AnyWrong(const std::vector<engine::Ref<GeneralTapObject>>& things);
  /// Resets it to the state before its first tap.
  void ResetDefaults();

  /// Shakes, and optionally shrinks away afterwards.
  void PlayWrongEffect(bool disappear);
  void ShrinkDisappear();
  /// Hops once.
  void ShowBounce(double delay);
  /// Lets a character on it open its arms while it waits to be tapped. When switched off, a moving picture stops.
  void ToggleHint(bool on);
  /// Shows ripples.
  void ToggleUIHint(bool on);
  /// The character that is its picture, or null.
  Core::LessonAnimal* Animal() const;

  void DoMyInteractLogic() override;
  void OnDestroyed() override;

 protected:
  virtual void DoEachTapBehaviour() {}

 private:
  void HandleOnTap(const Core::TapInfo&);

  engine::Callback<GeneralTapObject&> OnTap;
  int currentCount = 0;
  bool checkTapCount = false;
  bool triggered = false;
  bool inHint = false;
  glm::vec3 hintVisualOriginalScale{1};
  std::optional<int> uiHintID;
};
ENGINE_DESCRIBE(GeneralTapObject, (Core::InteractBehaviourTrigger), (correct, tapChecker, tapCount, hintVisual))

}  // namespace ZM::LK::Lesson
