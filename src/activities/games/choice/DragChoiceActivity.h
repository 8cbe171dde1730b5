#pragma once

#include "activities/games/choice/GateChoiceActivity.h"
#include "engine/routine/Task.h"

namespace ZM::LK::SVGCharacter {
class SVGCharacterCreator;
}

namespace ZM::LK::LessonModulize {

/// One right card is dragged to the gate, or as many as there are buds beside it.
class DragChoiceActivity : public GateChoiceActivity, public Inkleaf::Reads<Inkleaf::AttachGameModule> {
 public:
  engine::Ref<engine::SceneObject> originVisual;                       // gives way to the scroll
  engine::Ref<SVGCharacter::SVGCharacterCreator> backgroundCharacter;  // may be missing
  Core::Character character;                                           // which it draws; left out: the module's
  bool isOneRow = true;                                                // else the cards hop row by row

 protected:
  void Read(const Inkleaf::AttachGameModule& module) override;
  std::string FirstTimeKey() const override;
  void StartPractice() override;
  void StartIdleHint() override;
  engine::Routine OnSuccess(engine::Ref<AttachArea> area, engine::Ref<AttachItem> card) override;
  engine::Routine OnGameEnd() override;

 private:
  /// The cards don't wait for it, so the game can be played also where it never comes.
  engine::Task<> DrawCharacter();
  void ColorStrokes();

  std::vector<int> missingStrokes;  // counted from 1
};
ENGINE_DESCRIBE(DragChoiceActivity, (GateChoiceActivity), (originVisual, backgroundCharacter, character, isOneRow))

/// The card is the part that a character lacks: activities/MissingStrokes.
class CombineCharacterActivity : public DragChoiceActivity {};
ENGINE_DESCRIBE(CombineCharacterActivity, (DragChoiceActivity), ())

}  // namespace ZM::LK::LessonModulize
