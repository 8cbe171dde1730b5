#include "app/start/LKWelcomeUI.h"

#include "engine/scene/World.h"
#include "engine/tween/Tween.h"
#include "ui-services/screen/ZMBaseOrientationController.h"

namespace Inkleaf {
namespace {
struct Shown {
  engine::Ref<LKWelcomeUI> welcome;
};
}  // namespace

bool LKWelcomeUI::IsVisible() { return static_cast<bool>(engine::World::Get().Part<Shown>().welcome); }

void LKWelcomeUI::OnStarted() {
  engine::World::Get().Part<Shown>().welcome = this;
  ZM::Base::ZMBaseOrientationController::Instance().ChangeOrientation(ZM::Base::ScreenOrientation::LandscapeLeft);
}

void LKCustomUIBehavior::MoveCanvas(glm::vec3 originPos, glm::vec3 targetPos, float duration) {
  for (const auto& group : {portraitGroup, landscapeGroup}) {
    group->transform.SetLocalPosition(originPos);
    engine::Tween::MoveLocal(*group, targetPos, duration).Ease(engine::Ease::OutExpo);
  }
}

}  // namespace Inkleaf
