#include "lesson/runner/intro/TransitionActivity.h"

#include "engine/scene/SceneObject.h"
#include "lesson/stage/covers/AirPlaneTransition.h"
#include "lesson/stage/covers/FastTransition.h"

namespace ZM::LK::Core {
namespace {

Transition* CoverOf(Inkleaf::TransitionType type) {
  switch (type) {
    case Inkleaf::TransitionType::AirPlane: return AirPlaneTransition::Instance();
    case Inkleaf::TransitionType::Fast: return FastTransition::Instance();
    default: return Transition::GetCurrentInstance();
  }
}

void SetActive(const std::vector<engine::Ref<engine::SceneObject>>& objects, bool active) {
  for (const auto& object : objects) {
    if (object) object->SetActive(active);
  }
}

}  // namespace

void TransitionActivity::Initialize() {
  if (Trigger) Trigger->DoInitialize();
}

void TransitionActivity::DoStart() {
  Transition::Play(CoverOf(currentTransitionType), currentTransitionState,
                   engine::Bind(this, &TransitionActivity::OnCalledBack), viewIndex);
  if (currentTransitionState == TransitionState::TransitionOut) DoFinish();
}

void TransitionActivity::OnCalledBack() {
  SetActive(showUIList, true);
  SetActive(hideUIList, false);
  if (Trigger) Trigger->StartInteract({});
  if (currentTransitionState != TransitionState::TransitionOut) DoFinish();
}

}  // namespace ZM::LK::Core
