#include "engine/fields/RegisterClass.h"
#include "lesson/stage/service/LessonUtilsHolder.h"

namespace ZM::LK::Core {

void RegisterService() { engine::RegisterClasses<LessonUtils, LessonUtilsHolder>(); }

}  // namespace ZM::LK::Core
