#pragma once

#include "activities/characters/steps/TileActivity.h"

namespace ZM::LK::LessonModulize {

/// A character is heard, and its lantern is brought to Fenno. Round by round the lanterns come and go.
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
