#pragma once

#include "activities/characters/steps/TileActivity.h"

namespace ZM::LK::LessonModulize {

/// The child hears a character and drags its lantern to Fenno. The lanterns change in each round.
class SelectCharacterActivity : public TileActivity, public Inkleaf::Reads<Inkleaf::SelectCharacterLessonModule> {
 public:
  engine::Ref<engine::SceneObject> layoutManagerHidePos;  // where the row waits

 private:
  using Round = Inkleaf::SelectCharacterLessonModule::Round;

  void Read(const Inkleaf::SelectCharacterLessonModule& module) override;
  engine::Routine Play() override;
  void PrepareGame(const Round& round);

  glm::vec3 layoutManagerShowPos{0};
};
ENGINE_DESCRIBE(SelectCharacterActivity, (TileActivity), (layoutManagerHidePos))

}  // namespace ZM::LK::LessonModulize
