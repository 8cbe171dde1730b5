#pragma once

#include "activities/games/choice/GateChoiceActivity.h"
#include "engine/routine/Task.h"

namespace ZM::LK::SVGCharacter {
class SVGCharacterCreator;
}

namespace ZM::LK::LessonModulize {

/// The child drags one right card to the gate, or as many as there are check points beside it.
class DragChoiceActivity : public GateChoiceActivity, public Inkleaf::Reads<Inkleaf::AttachGameModule> {
 public:
  engine::Ref<engine::SceneObject> originVisual;                       // disappears when the scroll opens
  engine::Ref<SVGCharacter::SVGCharacterCreator> backgroundCharacter;  // may be null
  Core::Character character;                                           // the one it draws; default: the module's
  bool isOneRow = true;                                                // false: the cards hop row by row

 protected:
  void Read(const Inkleaf::AttachGameModule& module) override;
  std::string FirstTimeKey() const override;
  void StartPractice() override;
  void StartIdleHint() override;
  engine::Routine OnSuccess(engine::Ref<AttachArea> area, engine::Ref<AttachItem> card) override;
  engine::Routine OnGameEnd() override;

 private:
  /// Draws the character. The game doesn't wait for it, so it can be played even if the character can't be loaded.
  engine::Task<> DrawCharacter();
  void ColorStrokes();

  std::vector<int> missingStrokes;  // counted from 1
};
ENGINE_DESCRIBE(DragChoiceActivity, (GateChoiceActivity), (originVisual, backgroundCharacter, character, isOneRow))

/// The card is the part that a character lacks: activities/MissingStrokes.
class CombineCharacterActivity : public DragChoiceActivity {};
ENGINE_DESCRIBE(CombineCharacterActivity, (DragChoiceActivity), ())

}  // namespace ZM::LK::LessonModulize
