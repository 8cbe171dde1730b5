#include "lesson/strokes/WritingStroke.h"

#include "common/effects/EffectPlayer.h"
#include "engine/fields/Enum.h"
#include "engine/input/Touches.h"
#include "engine/run/Screen.h"
#include "engine/stage/Camera.h"
#include "input/ListenToTouches.h"
#include "lesson/language/CharacterAssets.h"

namespace Inkleaf {
namespace {

using namespace ZM::LK::SVGCharacter;

constexpr float kUsualCameraSize = 5;
constexpr float kLongestStep = 0.05f;  // part of the stroke that a finger can write in a sixtieth of a second
constexpr int kSorting = 1000;         // the brush and the mark at the end are in front of this

}  // namespace

void WritingStroke::InitEffect(CharacterEffectType effectType) {
  CharacterEffect effect = CharacterEffectLoader::GetCharacterEffect(effectType);
  effect.NoticeIcon = {};
  decoration->Setup(effect, kSorting);
}

void WritingStroke::Initialize() {
  const float factor = 1000.f / engine::Screen::Size().x;
  startDistance *= factor, maxDeviation *= factor;
}

void WritingStroke::Setup(int index) {
  strokeIndex = index;
  const float length = TheSplineComputer().Length();
  const float margin = glm::mix(0.2f, 0.8f, glm::clamp((length - 1) / 6, 0.f, 1.f));
  myEndValue = length > margin ? 1 - margin / length : 0;  // a dot needs only a touch
  if (const auto* configs = Object().Get<ZM::LK::Core::WriteStrokeConfigs>()) myEndValue = configs->EndValue;

  const engine::Camera* camera = engine::Camera::Main();
  startDistance = camera ? camera->size / kUsualCameraSize : 1;
  maxDeviation = 1.5f * startDistance;
  ZMCommon::ListenToTouches(*this, true);
}

void WritingStroke::OnDestroyed() { ZMCommon::ListenToTouches(*this, false); }

void WritingStroke::Restart() {
  state = StrokState::Unstart;
  stopTracing();
  lastBit.Kill();
  Fill(0);
  decoration->Close();
  Object().SetActive(false);
}

void WritingStroke::StartDrawing() {
  Object().SetActive(true);
  Start(Call());
}

engine::Routine WritingStroke::Call() {
  co_await engine::NextFrame();
  state = StrokState::Drawing;
  decoration->Open(InkEnd(), TheSplineComputer().At(1));
  decoration->Wiggle(true);
  for (const auto& touch : ZMCommon::ZMInput::Touches()) OnTouchDown(*touch);  // the child began too early
}

void WritingStroke::OnTouchDown(ZMTouch& touch) { Follow(touch, true); }

void WritingStroke::Follow(const ZMTouch& touch, bool comesDown) {
  if (!IsWriting() || !IsRunning()) return;
  if (TakesBrush(touch, comesDown, TheSplineComputer(), head, startDistance)) fingerID = touch.fingerId;
}

void WritingStroke::OnTouching(ZMTouch& touch) {
  Follow(touch, false);
  if (touch.fingerId != fingerID) return;
  for (const glm::vec2 finger : WayOf(touch)) {
    if (head >= myEndValue) return Done();
    const float found =
        TheSplineComputer().Project(finger, std::max(head - kLongestStep, 0.f), std::min(head + kLongestStep, 1.f));
    const float part = std::max(found, head);
    if (glm::distance(finger, glm::vec2(TheSplineComputer().At(part))) > maxDeviation) return stopTracing();
    OnDrawing(part);
  }
}

void WritingStroke::OnTouchUp(ZMTouch& touch) {
  if (touch.fingerId == fingerID) stopTracing();
}

void WritingStroke::OnDrawing(float part) {
  Fill(part);
  decoration->MoveTo(InkEnd(), true);
}

void WritingStroke::Fill(float part) {
  head = glm::clamp(part, 0.f, 1.f);
  for (const auto& path : paths) path->clipTo = head;
}

void WritingStroke::Done() {
  if (std::exchange(state, StrokState::Done) == StrokState::Done) return;
  stopTracing();
  lastBit = engine::Tween::Value(this, head, 1, 0.2, [this](float part) {
              OnDrawing(part);
            }).OnDone(engine::Bind(this, &WritingStroke::Settle));
}

void WritingStroke::Settle() {
  decoration->Finish();
  OnDoneCallback(*this);
}

void WritingStroke::ShowStrock() {
  Fill(1);
  Object().SetActive(true);
  decoration->ShowEnd(InkEnd());
}

void WritingStroke::resetStarPosition() {
  decoration->endEffect->GetTransform().SetPosition(TheSplineComputer().At(1));
  decoration->SettleEnd();
}

glm::vec3 WritingStroke::GetTouchPosition() const {
  return {glm::vec2(engine::Ref(engine::Camera::Main())->ToWorld(engine::Touches::LastPosition())),
          GetTransform().Position().z};
}

std::string WritingStroke::StrokeVO() const { return std::string(engine::EnumName(strokeName)); }

std::vector<glm::vec3> WritingStroke::Corners() const {
  constexpr int pieces = 32;
  std::vector<glm::vec3> corners;
  for (int i = 0; i <= pieces; ++i) corners.push_back(TheSplineComputer().At(static_cast<float>(i) / pieces));
  return corners;
}

}  // namespace Inkleaf
