#pragma once

#include "engine/scene/SceneObject.h"
#include "lesson/runner/modules/GameModules.h"
#include "lesson/runner/practice/DataInjecter.h"

namespace ZM::LK::LessonModulize {

/// Builds the picture of a colouring module for the activity on the same object.
class PaintingDataInjecter : public Inkleaf::DataInjecter, public Inkleaf::Reads<Inkleaf::PaintingLessonModule> {
 public:
  engine::Ref<engine::SceneObject> backGroundPic, paintingArea;  // templates; the copies are siblings of them

  /// Moves the item to the middle of the visible area of its child object with this name.
  static void LayOutItem(engine::SceneObject& item, std::string_view childName);

  void OnStartPractice() override;

 protected:
  void Read(const Inkleaf::PaintingLessonModule& module) override;
};
ENGINE_DESCRIBE(PaintingDataInjecter, (Inkleaf::DataInjecter), (backGroundPic, paintingArea))

}  // namespace ZM::LK::LessonModulize
