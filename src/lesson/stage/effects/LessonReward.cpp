#include "lesson/stage/effects/LessonReward.h"

#include "engine/stage/Camera.h"
#include "lesson/stage/LessonUtils.h"

namespace ZM::LK::Core {

void LessonReward::Play(engine::Callback<> callback) {
  if (const engine::Camera* camera = engine::Camera::Main())
    GetTransform().SetLocalScale(glm::vec3(camera->size / LessonUtils::kCameraSize));
  effect->Play(0);
  rewardCallback = std::move(callback);
  CallAfter(0.6, engine::Bind(this, &LessonReward::TriggerCallback));
}

}  // namespace ZM::LK::Core
