#include "lesson/stage/service/LessonUtilsHolder.h"

#include "engine/fields/Enum.h"
#include "engine/scene/SceneObject.h"

#include <stdexcept>

namespace ZM::LK::Core {

void LessonUtilsHolder::ChangeBackground(const std::string& type) {
  if (!utils || !utils->BackgroundLoader()) return;
  const auto found = engine::EnumFromName<LessonBackgroundType>(type);
  if (!found) throw std::invalid_argument(Object().Path() + ": there is no background called " + type);
  utils->BackgroundLoader()->SwitchToBackground(*found);
}

}  // namespace ZM::LK::Core
