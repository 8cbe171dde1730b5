#include "lesson/stage/service/LessonUtils.h"

#include "engine/scene/World.h"

namespace ZM::LK::Core {
namespace {

struct CurrentStage {
  engine::Ref<LessonUtils> utils;
};

}  // namespace

LessonUtils* LessonUtils::Instance() { return engine::World::Get().Part<CurrentStage>().utils.Get(); }
void LessonUtils::OnEnabled() { engine::World::Get().Part<CurrentStage>().utils = this; }

}  // namespace ZM::LK::Core
