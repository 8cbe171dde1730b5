#include "input/ZMRaycaster.h"

#include "engine/input/Touches.h"
#include "engine/scene/World.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Collider.h"
#include "engine/ui/Pointers.h"
#include "input/IZMRaycastReceiverSortingProxy.h"
#include "input/ZMInput.h"
#include "input/ZMRaycastReceiver.h"

#include <glm/geometric.hpp>

#include <cmath>
#include <numbers>

using engine::Collider;
using engine::TouchPhase;

namespace Inkleaf {
namespace {

constexpr std::size_t kFingers = 12;

ZMRaycaster& Instance() { return engine::World::Get().Part<ZMRaycaster>(); }

/// The position of a collider in the order given by the sorting proxies.
struct SortedHit {
  Collider* collider;
  const IZMRaycastReceiverSortingProxy* proxy;
  float distance;  // of the finger from the middle of the object

  bool Precedes(const SortedHit& other) const {
    if (!proxy || !other.proxy) return false;
    const int layer = proxy->GetSortingLayerValue(), otherLayer = other.proxy->GetSortingLayerValue();
    if (layer != otherLayer) return layer > otherLayer;
    const int order = proxy->GetOrderInLayer(), otherOrder = other.proxy->GetOrderInLayer();
    return order != otherOrder ? order > otherOrder : distance < other.distance;
  }
};

void Dispatch(const ZMRaycastHit& hit) {
  ZMRaycastReceiver& receiver = *hit.raycastReceiver;
  if (!receiver.IsEnabled()) return;
  ZMTouch& touch = *hit.touch;
  switch (touch.touchPhase) {
    case TouchPhase::Began:
      touch.raycastReceiver = hit.raycastReceiver;
      receiver.OnTouch(hit);
      break;
    case TouchPhase::Ended:
      receiver.OnRelease(hit);
      if (touch.raycastReceiver == &receiver) receiver.OnTouchAndRelease(hit);
      break;
    default: receiver.OnTouching(hit); break;
  }
}

}  // namespace

ZMRaycaster::ZMRaycaster() { processedTouchDown.reserve(kFingers); }

std::span<const engine::Ref<ZMRaycastCamera>> ZMRaycaster::RaycastCameraList() { return Instance().cameras; }

void ZMRaycaster::AddRaycastCamera(ZMRaycastCamera* camera) {
  EnableRaycast();
  if (camera) camera->Object().Need<engine::Camera>();
  auto& cameras = Instance().cameras;
  if (!camera || std::ranges::find(cameras, camera, &engine::Ref<ZMRaycastCamera>::Get) != cameras.end()) return;
  cameras.emplace_back(camera);
  std::ranges::stable_sort(cameras, std::greater(), [](const engine::Ref<ZMRaycastCamera>& one) {
    return one->Object().Need<engine::Camera>().depth;
  });
}

void ZMRaycaster::RemoveRaycastCamera(ZMRaycastCamera* camera) {
  ZMRaycaster& raycaster = Instance();
  if (std::erase(raycaster.cameras, camera) && raycaster.cameras.empty()) DisableRaycast();
}

void ZMRaycaster::EnableRaycast() { Instance().Listen(true); }
void ZMRaycaster::DisableRaycast() { Instance().Listen(false); }

void ZMRaycaster::Listen(bool on) {
  if (listening == on) return;
  listening = on;
  if (on) {
    ZMInput& input = ZMInput::Instance();
    input.OnTouchUp.Add(this, &ZMRaycaster::HandleTouchUp);
    input.OnTouching.Add(this, &ZMRaycaster::HandleTouching);
    input.OnTouchDown.Add(this, &ZMRaycaster::HandleTouchDown);
    engine::Touches::OnTargetAsked().Add(this, &ZMRaycaster::FindTarget);
    return;
  }
  if (ZMInput* input = engine::World::Get().ExistingPersistent<ZMInput>()) {
    input->OnTouchUp.Remove(this, &ZMRaycaster::HandleTouchUp);
    input->OnTouching.Remove(this, &ZMRaycaster::HandleTouching);
    input->OnTouchDown.Remove(this, &ZMRaycaster::HandleTouchDown);
    engine::Touches::OnTargetAsked().Remove(this, &ZMRaycaster::FindTarget);
  }
  processedTouchDown.clear();
}

bool ZMRaycaster::ProcessTouchDown(ZMTouch& touch) {
  ZMRaycaster& raycaster = Instance();
  return raycaster.listening && raycaster.TouchDown(touch);
}

bool ZMRaycaster::TouchDown(ZMTouch& touch) {
  const int finger = touch.fingerId;
  const auto known = std::ranges::find(processedTouchDown, finger, &std::pair<int, bool>::first);
  if (known != processedTouchDown.end()) return known->second;
  // The touch may end while it is dispatched.
  processedTouchDown.emplace_back(finger, false);
  const bool hit = Raycast(touch);
  for (auto& [processed, result] : processedTouchDown) {
    if (processed == finger) result = hit;
  }
  return hit;
}

void ZMRaycaster::HandleTouchUp(ZMTouch& touch) {
  const int finger = touch.fingerId;
  Raycast(touch);
  std::erase_if(processedTouchDown, [finger](const auto& one) { return one.first == finger; });
}

bool ZMRaycaster::Raycast(ZMTouch& touch) {
  for (std::size_t i = 0; i < cameras.size(); ++i) {
    ZMRaycastCamera& through = *cameras[i];
    if (!through.IsRunning() || (touch.isOverUI && through.blockedByUI)) continue;
    auto& camera = through.Object().Need<engine::Camera>();
    const glm::vec3 point = camera.ToWorld(touch.touchPosition);
    ZMRaycastReceiver* receiver = ReceiverAt(through, point);
    if (!receiver && touch.touchPhase == TouchPhase::Began) receiver = ReceiverNear(through, point);
    if (!receiver && touch.touchPhase == TouchPhase::Ended && touch.raycastReceiver)
      receiver = ReceiverNear(through, point, touch.raycastReceiver.Get());
    if (!receiver) continue;
    Dispatch({&touch, point, &camera, receiver});
    return true;
  }
  return false;
}

void ZMRaycaster::FindTarget(glm::vec2 pixel, bool& found) {
  for (const engine::Ref<ZMRaycastCamera>& through : cameras) {
    if (found || !through->IsRunning() || (through->blockedByUI && engine::Pointers::At(pixel))) continue;
    const glm::vec3 point = through->Object().Need<engine::Camera>().ToWorld(pixel);
    found = ReceiverAt(*through, point) || ReceiverNear(*through, point);
  }
}

ZMRaycastReceiver* ZMRaycaster::ReceiverAt(const ZMRaycastCamera& camera, glm::vec2 point) {
  const Collider* candidate = Candidate(camera, point);
  return candidate ? candidate->Object().Get<ZMRaycastReceiver>() : nullptr;
}

ZMRaycastReceiver* ZMRaycaster::ReceiverNear(const ZMRaycastCamera& camera, glm::vec2 point,
                                             const ZMRaycastReceiver* only) {
  constexpr int kRings = 6, kSpokes = 12;
  for (int i = 0; i < kRings * kSpokes && camera.reach > 0; ++i) {
    const float away = camera.reach * static_cast<float>(i / kSpokes + 1) / kRings;
    const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i % kSpokes) / kSpokes;
    ZMRaycastReceiver* receiver = ReceiverAt(camera, point + away * glm::vec2(std::cos(angle), std::sin(angle)));
    if (receiver && (!only || receiver == only)) return receiver;
  }
  return nullptr;
}

Collider* ZMRaycaster::Candidate(const ZMRaycastCamera& camera, glm::vec2 point) {
  const unsigned layers = engine::Layers::Mask(std::span(camera.mask));
  if (camera.raycastMode != ZMRaycastMode::Raycast2DSorted) return Collider::At(point, layers);
  Collider::AllAt(point, found, layers);
  SortedHit first{};
  for (Collider* collider : found) {
    const engine::SceneObject& object = collider->Object();
    const SortedHit hit{collider, object.Get<IZMRaycastReceiverSortingProxy>(),
                        glm::distance(point, glm::vec2(object.transform.Position()))};
    if (!hit.proxy && found.size() > 1)
      engine::log::Message("Raycast receiver: {} doesn't implement IZMRaycastReceiverSortingProxy.", object.Name());
    if (!first.collider || hit.Precedes(first)) first = hit;
  }
  return first.collider;
}

}  // namespace Inkleaf
