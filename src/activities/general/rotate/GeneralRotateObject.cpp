#include "activities/general/rotate/GeneralRotateObject.h"

#include "common/math/Vector3Helper.h"
#include "engine/base/Log.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Collider.h"
#include "input/ZMInput.h"
#include "input/ZMRaycastReceiver.h"
#include "lesson/chains/FinishListeners.h"
#include "lesson/props/tweens/InteractTweener.h"
#include "lesson/props/tweens/TweenerDestroyHelper.h"
#include "lesson/stage/hints/HintHelper.h"

#include <algorithm>
#include <cmath>

namespace ZM::LK::Lesson {

using namespace Utils;

void GeneralRotateObject::Initialize() {
  if (std::exchange(isInitialized, true)) return;
  if (finishTrigger) finishTrigger->DoInitialize();
  if (!drag.clockwise || drag.clockwiseDegree <= 0) {  // it only turns to the left
    clockwiseTriggerFinish = false;
    anticlockwiseTriggerFinish = true;
  }
  if (anticlockwiseTriggerFinish) drag.anticlockwise = true;  // or it could never reach that limit
  if (!drag.rotateTransform) return engine::log::Error("GeneralRotateObject: rotateTransform is not assigned!");
  Object().Need<Inkleaf::ZMRaycastReceiver>().OnTouch.Add(this, &GeneralRotateObject::HandleOnTouch);
  Inkleaf::ZMInput::Instance().OnTouchUp.Add(this, &GeneralRotateObject::HandleOnTouchUp);
  SetWorking(false);
}

void GeneralRotateObject::Setup(engine::Callback<GeneralRotateObject&> finishCallback) {
  OnRotateFinish = std::move(finishCallback);
  currentDegree = deltaAngle = 0;
  drag.rotateTransform ? SetWorking(true) : DoFinishLogic();  // without it, there is nothing to turn
}

void GeneralRotateObject::SetWorking(bool on) {
  working = on;
  finger = nullptr;
  if (auto* collider = Object().Get<engine::Collider>()) collider->SetEnabled(on);
  ShowHints();
}

void GeneralRotateObject::HandleOnTouch(const Inkleaf::ZMRaycastHit& hit) {
  if (!working || finger) return;
  finger = hit.touch;
  previousPosition = finger->touchPosition;
  angleSpeed.Clear();
  ShowHints();
}

void GeneralRotateObject::HandleOnTouchUp(Inkleaf::ZMTouch& touch) {
  if (finger != &touch) return;
  finger = nullptr;
  ShowHints();
}

float GeneralRotateObject::FingerAngle() {
  const glm::vec2 center = engine::Ref(engine::Camera::Main())->ToScreen(drag.rotateTransform->transform.Position());
  const glm::vec3 from(std::exchange(previousPosition, finger->touchPosition) - center, 0);
  const glm::vec3 to(previousPosition - center, 0);
  if (glm::length(from) < 1 || glm::length(to) < 1) return 0;  // on the axle it has no direction
  return Inkleaf::Vector3Helper::GetAngleInPlane(from, to, {0, 0, -1});
}

void GeneralRotateObject::OnFrame() {
  if (!working || !enableFunction) return;
  if (finger) {
    angleSpeed.Append(FingerAngle());
    deltaAngle = angleSpeed.Average() * drag.moveFactor;
  } else {
    const float slower = std::abs(deltaAngle) - drag.acceleration * static_cast<float>(engine::Time::Delta());
    deltaAngle = std::copysign(std::max(slower, 0.f), deltaAngle);
  }
  deltaAngle = std::min(deltaAngle, drag.clockwise ? drag.clockwiseDegree - currentDegree : 0);
  deltaAngle = std::max(deltaAngle, drag.anticlockwise ? -drag.anticlockwiseDegree - currentDegree : 0);
  if (deltaAngle == 0) return;

  engine::Transform& turning = drag.rotateTransform->transform;
  turning.SetRotation(turning.Rotation() * engine::RotationFromAngles({0, 0, -deltaAngle}));
  currentDegree += deltaAngle;
  if (IsFinished()) DoFinishLogic();
}

bool GeneralRotateObject::IsFinished() const {
  return (clockwiseTriggerFinish && currentDegree > drag.clockwiseDegree - Drag::CHECK_FINISH_RANGE) ||
         (anticlockwiseTriggerFinish && currentDegree < Drag::CHECK_FINISH_RANGE - drag.anticlockwiseDegree);
}

std::optional<Core::NextMove> GeneralRotateObject::NextTurn(int done) const {
  constexpr int kSteps = 6;
  constexpr float kStep = 0.4f, kLeastArm = 1;  // radians; units
  auto turn = drag.rotateTransform ? Core::NextMove::Tap(*this, done) : std::nullopt;
  if (!turn) return turn;
  turn->gesture = Core::TeachState::TurntableMove;
  const glm::vec3 middle = drag.rotateTransform->transform.Position(), arm = turn->way.front() - middle;
  const float length = std::max(glm::length(glm::vec2(arm)), kLeastArm), from = std::atan2(arm.y, arm.x);
  for (int i = 1; i <= kSteps; ++i) {
    const float angle = from + kStep * static_cast<float>(clockwiseTriggerFinish ? -i : i);
    turn->way.push_back(middle + length * glm::vec3(std::cos(angle), std::sin(angle), 0));
  }
  return turn;
}

void GeneralRotateObject::DoFinishLogic() {
  SetWorking(false);
  Inkleaf::CommonUtils::PlaySteps({finishTrigger}, engine::Bind(this, [this] { OnRotateFinish(*this); }));
}

// Hints.

void GeneralRotateObject::ToggleHint(bool on) {
  inHint = on;
  ShowHints();
}

void GeneralRotateObject::ToggleUIHint(bool on) {
  shouldShowUIHint = on;
  ShowHints();
}

void GeneralRotateObject::ShowHints() {
  if (!engine::World::IsRunning()) return;
  const bool waiting = working && !finger;
  if (!waiting || !shouldShowUIHint) Core::HintHelper::StopTapHint(std::exchange(uiHintID, -1));
  if (!drag.rotateTransform) return;
  engine::SceneObject& visual = *drag.rotateTransform;
  if (waiting && shouldShowUIHint && uiHintID < 0)
    Core::HintHelper::ShowTapHintAt(visual.transform.Position(), &Object(), uiHintID);

  if ((waiting && inHint) == hintVisualOriginalScale.has_value()) return;
  if (hintVisualOriginalScale) {
    TweenerDestroyHelper::KillTween(visual, true);
    visual.transform.SetLocalScale(*std::exchange(hintVisualOriginalScale, {}));
  } else {
    hintVisualOriginalScale = visual.transform.LocalScale();
    InteractTweener::Breathing(visual, true, 1.1f);
  }
}

void GeneralRotateObject::PlayInteractHint() {
  if (drag.rotateTransform) InteractTweener::Jump(*drag.rotateTransform);
}

}  // namespace ZM::LK::Lesson
