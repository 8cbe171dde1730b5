#include "lesson/stage/drag/LessonDragItem.h"

#include <glm/geometric.hpp>

namespace ZM::LK::Lesson {

void LessonDragItem::MoveTo(const Inkleaf::TransformInfo& place, engine::Callback<> arrived) {
  const float distance = glm::distance(GetTransform().Position(), place.position);
  Inkleaf::CommonUtils::DOTransformInfo(*this, place, std::move(arrived), distance / 20 + 0.2);
}

}  // namespace ZM::LK::Lesson
