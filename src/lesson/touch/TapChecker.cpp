#include "lesson/touch/TapChecker.h"

#include "engine/base/Log.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "lesson/touch/PlatformChecker.h"
#include "lesson/touch/TVController.h"

#include <glm/geometric.hpp>

namespace ZM::LK::Core {

using Inkleaf::ZMRaycastHit;

void TapChecker::OnCreated() {
  if (setupOnStart) Setup();
}

void TapChecker::Setup() {
  if (initialized) return;
  initialized = true;
  receiver = Object().GetBelow<Inkleaf::ZMRaycastReceiver>(engine::Include::Inactive);
  SetLayer();
  if (!receiver) {
    engine::log::Error("ZMTapChecker: no ZMRaycastReceiver found under {}", Object().Name());
    return;
  }
  receiver->OnTouch.Add(this, &TapChecker::OnPressed);
  receiver->OnTouchAndRelease.Add(this, &TapChecker::OnReleasedOver);
  collider2D = receiver->Object().Get<engine::Collider>();
}

void TapChecker::ToggleEnable(bool enable) {
  if (collider2D) collider2D->SetEnabled(enable);
}

void TapChecker::SetLayer() { Object().layer = engine::Layers::Number(LayerName::ZMRaycast); }
void TapCheckerWithLayer::SetLayer() { Object().layer = engine::Layers::Number(layerName); }

// ZMInput follows one finger at a time, and the receiver only reports a release if the finger came down here.

void TapChecker::OnPressed(const ZMRaycastHit& hit) {
  fingerId = hit.touch->fingerId;
  startPosition = glm::vec2(hit.worldPosition);
  startTouchTime = engine::Time::Now();
}

void TapChecker::OnReleasedOver(const ZMRaycastHit& hit) {
  const bool near = glm::distance(glm::vec2(hit.worldPosition), startPosition) < checkTapDistance;
  const bool soon = engine::Time::Now() - startTouchTime < checkTapTime * engine::Time::Scale();
  if (near && soon) OnTap({fingerId});
}

glm::vec2 TapChecker::GetPosition() const { return glm::vec2(GetTransform().Position()); }
void TapChecker::OnTouch() { OnTap({fingerId}); }

void TapChecker::SetTVController(bool enable) {
  if (PlatformChecker::GetPlatformType() != PlatformType::TV) return;
  if (enable) {
    TVController::AddTarget(*this);
  } else {
    TVController::RemoveTarget(*this);
  }
}

}  // namespace ZM::LK::Core
