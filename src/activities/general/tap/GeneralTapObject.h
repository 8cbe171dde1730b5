#pragma once

#include "engine/assets/Resources.h"
#include "lesson/chains/FinishListener.h"
#include "lesson/touch/TapChecker.h"

#include <optional>

namespace engine {
class VectorPicture;
}
namespace ZM::LK::Core {
class LessonAnimal;
}

namespace ZM::LK::Lesson {

/// A right or wrong thing to tap. It tells its game of the tap; the game starts it, and with it its own steps.
class GeneralTapObject : public Core::InteractBehaviourTrigger {
 public:
  bool correct = true;
  engine::Ref<Core::TapChecker> tapChecker;     // left out: the first on its object or below
  int tapCount = 1;                             // before the game is told
  engine::Ref<engine::SceneObject> hintVisual;  // what hops, shakes and shrinks

  /// The copy is shown, and named after its picture so that scripts and logs can tell it from the others.
  GeneralTapObject& CopyTo(engine::SceneObject& parent, const engine::Asset<engine::VectorPicture>& picture,
                           bool isCorrect) const;
  /// At Visual/Icon, where it has that.
  void SetPicture(const engine::Asset<engine::VectorPicture>& picture);

  void Setup(engine::Callback<GeneralTapObject&> tapCallback);
  /// Whether taps count. They don't at first.
  void ToggleTapCount(bool enable) { checkTapCount = enable; }
  /// Whether it can be touched at all.
  void ToggleEnable(bool enable);
  bool IsTriggered() const { return triggered; }
  bool ReachTapCount() const { return currentCount >= tapCount; }
  /// As before its first tap.
  void ResetDefaults();

  /// It shakes its head, and may shrink away after that.
  void PlayWrongEffect(bool disappear);
  void ShrinkDisappear();
  /// One hop.
  void ShowBounce(double delay);
  /// While it waits to be tapped, a character on it opens its arms. Switched off, a picture comes to rest.
  void ToggleHint(bool on);
  /// Ripples.
  void ToggleUIHint(bool on);
  /// The character that is its picture, if any.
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
