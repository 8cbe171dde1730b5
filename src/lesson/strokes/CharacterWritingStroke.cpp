#include "lesson/strokes/CharacterWritingStroke.h"

#include "common/timing/Later.h"
#include "engine/fields/Enum.h"
#include "engine/scene/Time.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Groups.h"
#include "input/ListenToTouches.h"
#include "lesson/stage/LessonUtils.h"
#include "lesson/strokes/StrokeDecoration.h"
#include "lesson/strokes/StrokeShape.h"
#include "sound/SoundPlayer.h"

namespace ZM::LK::SVGCharacter {
namespace {

using engine::Bind;
using engine::Routine;
using engine::Seconds;
using ZMCommon::ZMTouch;

// The tolerance for a child's finger. Distances are world units, and grow with the camera's size.
constexpr float DefaultCameraSize = 5;
constexpr float DefaultEnableDistance = 1;     // from the brush, for a finger that touches down
constexpr float DefaultMaxDistance = 1.5f;     // from the median, at 60 frames per second
constexpr float ProjectOffsetPercent = 0.05f;  // part of the spline, on each side of the brush, where the finger may be
constexpr float AutoFinishLength = 0.3f;       // a stroke is finished this far before its end,
constexpr float MinFinishPercent = 0.95f;      // but not before this part of it is written
constexpr float MinNoticeLength = 1;           // a shorter remaining length needs no hint
constexpr float kMostLeftOut = 0.25f;          // part of a stroke that a child may leave out at its end

// Sorting orders relative to the standard sorting.
constexpr int DefaultSorting = -7, FinishSorting = -6, SplineSorting = -5;

/// Seconds for saying each StrokeName.
constexpr float StrokeVOLengthDictionary[] = {0,     1.02f, 1.23f, 1.39f, 1.26f, 1.49f, 1.62f, 2.04f, 1.49f,
                                              2.67f, 2.12f, 2.02f, 2.41f, 2.1f,  1.68f, 2.12f, 0.89f, 0.84f,
                                              0.94f, 1.15f, 1.13f, 1.39f, 1.52f, 1.49f, 1.62f, 1.34f, 1.7f,
                                              1.52f, 1.7f,  1.62f, 2.25f, 2.02f, 1.6f};

/// The factor of the distances: 1 at the default size of the camera.
float Reach() { return engine::Ref(engine::Camera::Main())->size / DefaultCameraSize; }

}  // namespace

void CharacterWritingStroke::Initialize(StrokeShape& mask, engine::Color color) {
  maskRenderer = &mask;
  characterColor = color;
  ink->Object().Need<engine::Mask>().shape = &mask;
  Object().SetActive(false);
}

void CharacterWritingStroke::Setup(CharacterEffectType effectType, int index, StrokeName name, bool speak,
                                   int sorting) {
  strokeIndex = index;
  strokeName = name;
  playStrokeVO = speak;
  standardSorting = sorting;
  ink->clipTo = 0;
  ink->Object().Need<engine::Mask>().order = sorting + SplineSorting;
  maskRenderer->order = sorting + DefaultSorting;
  const bool bare = effectType == CharacterEffectType::None;
  decoration->Setup(bare ? CharacterEffect() : CharacterEffectLoader::GetCharacterEffect(effectType), sorting);
}

void CharacterWritingStroke::Unwrite() {
  if (!std::exchange(strokeFinishing, false)) return;
  ink->clipTo = 0;
  maskRenderer->tint = characterColor;
  maskRenderer->order = standardSorting + DefaultSorting;
}

void CharacterWritingStroke::DoStart(bool autoPlay, float delay, float speed, bool enableTouch,
                                     StrokeCallback finishing, StrokeCallback finished) {
  StopWriting();
  Unwrite();
  noticeDelay = delay;
  playSpeed = speed;
  finishingCallback = std::move(finishing);
  finishedCallback = std::move(finished);
  ChangeWritingMaskMaterial(maskMaterial, characterColor);
  Object().SetActive(true);
  ink->Object().SetActive(true);
  writing = true;

  Measure();
  lastPercent = std::max(startPercent, ink->clipTo);
  decoration->Open(splineComputer->At(lastPercent), splineComputer->At(endPercent));
  if (autoPlay) return RunToEnd(speed > 0 ? splineComputer->Length() / speed : 0, IconScaleDuration);
  Call();
  Listen(enableTouch);
}

void CharacterWritingStroke::Measure() {
  const std::vector<engine::SplinePoint>& points = splineComputer->points;
  const engine::SmoothLine& line = *splineComputer->Line();
  const std::size_t lead = points.size() > 3 ? 1 : 0;  // the first and the last point lie outside the stroke
  startPercent = line.Project(points.at(lead).position);
  endPercent = line.Project(points.at(points.size() - 1 - lead).position);
  finishPercent = std::max(glm::mix(startPercent, endPercent, MinFinishPercent),
                           endPercent - AutoFinishLength / splineComputer->Length());
}

void CharacterWritingStroke::Listen(bool on) {
  if (std::exchange(listening, on) != on) ZMCommon::ListenToTouches(*this, on);
}

bool CharacterWritingStroke::IsAtBrush(const ZMTouch& touch) const {
  const glm::vec2 brush = splineComputer->At(lastPercent);
  return glm::distance(InWorld(touch.touchPosition), brush) <= DefaultEnableDistance * Reach();
}

void CharacterWritingStroke::OnTouchDown(ZMTouch& touch) { Follow(touch, true); }

void CharacterWritingStroke::Follow(const ZMTouch& touch, bool comesDown) {
  if (fingerId != ZMTouch::NoFinger || !IsRunning()) return;
  if (!TakesBrush(touch, comesDown, *splineComputer, lastPercent, DefaultEnableDistance * Reach())) return;
  fingerId = touch.fingerId;
  ink->clipTo = std::max(ink->clipTo, startPercent);
  decoration->Wiggle(false);
  StopNoticeAnimation();
}

void CharacterWritingStroke::OnTouching(ZMTouch& touch) {
  Follow(touch, false);
  if (touch.fingerId != fingerId) return;
  // A slow frame allows a larger distance; a fast one doesn't reduce it.
  const float maxDistance = DefaultMaxDistance * Reach() * std::max(engine::Time::Delta() * 60, 1.f);
  for (const glm::vec2 finger : WayOf(touch)) {
    const float part =
        splineComputer->Project(finger, lastPercent - ProjectOffsetPercent, lastPercent + ProjectOffsetPercent);
    const glm::vec3 place = splineComputer->At(part);
    if (glm::distance(finger, glm::vec2(place)) > maxDistance) return OnTouchUp(touch);
    if (part >= finishPercent) return Finish();
    if (part <= lastPercent) continue;
    ink->clipTo = lastPercent = part;
    decoration->MoveTo(place, true);
  }
}

void CharacterWritingStroke::OnTouchUp(ZMTouch& touch) {
  if (touch.fingerId != fingerId) return;
  PauseWriting();
  if (ink->clipTo < finishPercent) Call();
}

bool CharacterWritingStroke::LacksOnlyItsEnd(const ZMTouch& touch) const {
  if (touch.fingerId != fingerId || !IsAtBrush(touch)) return false;
  const float whole = splineComputer->Length(startPercent, endPercent);
  const float reached = splineComputer->Project(InWorld(touch.touchPosition), lastPercent, endPercent);
  const float rest = splineComputer->Length(reached, endPercent);
  return rest <= glm::clamp(kMostLeftOut * whole, AutoFinishLength, MinNoticeLength);
}

/// Starts the hint again, which ended when the stroke was hidden.
void CharacterWritingStroke::OnEnabled() {
  if (listening) Call();
}

void CharacterWritingStroke::Call() {
  decoration->Wiggle(true);
  StartNoticeAnimation();
}

void CharacterWritingStroke::StartNoticeAnimation() {
  StopNoticeAnimation();
  if (Object().IsActiveInScene()) noticeRoutine = Start(Notice());
}

void CharacterWritingStroke::StopNoticeAnimation() {
  noticeRoutine.Stop();
  decoration->HideNotice();
}

Routine CharacterWritingStroke::Notice() {
  const float rest = splineComputer->Length(ink->clipTo, endPercent);
  if (ink->clipTo >= finishPercent || rest < MinNoticeLength) co_return;
  co_await Seconds(noticeDelay);
  while (true) {
    decoration->RunNotice(std::max(ink->clipTo, startPercent), endPercent, playSpeed);
    if (playSpeed <= 0) co_return;  // the hint stays at the brush
    co_await Seconds(rest / playSpeed + 0.5);
  }
}

void CharacterWritingStroke::RunToEnd(double seconds, double delay) {
  autoPlayTween = engine::Tween::Value(this, ink->clipTo, 1, seconds,
                                       [this](float part) {
                                         ink->clipTo = part;
                                         decoration->MoveTo(splineComputer->At(part), false);
                                       })
                      .Ease(engine::Ease::Linear)
                      .Delay(delay)
                      .OnDone(Bind(this, &CharacterWritingStroke::Finish));
}

void CharacterWritingStroke::SetClip(float fraction, bool allowBack, bool checkFinish) {
  if (allowBack || ink->clipTo < fraction) ink->clipTo = glm::clamp(fraction, 0.f, 1.f);
  if (checkFinish && ink->clipTo >= endPercent) Finish();
}

void CharacterWritingStroke::SetClipToPosition(glm::vec3 world, bool allowBack, bool checkFinish) {
  SetClip(splineComputer->Project(world), allowBack, checkFinish);
}

void CharacterWritingStroke::Finish() {
  if (std::exchange(strokeFinishing, true)) return;
  finishingCallback(strokeIndex);
  Halt();
  ink->clipTo = 1;
  decoration->Finish();
  // Not started on this object, because the owner may hide the stroke while its name is said.
  finishRoutine = Inkleaf::DelayInvoker::Instance().Start(Settle());
}

/// Shows the finished stroke by its shape in place of the ink, and says its name.
Routine CharacterWritingStroke::Settle() {
  maskRenderer->tint = ink->tint;
  maskRenderer->order = standardSorting + FinishSorting;
  ink->Object().SetActive(false);
  if (const auto* stage = Core::LessonUtils::Instance()) {
    stage->soundPlayer->Play("StrockFinish");
    if (playStrokeVO && strokeName != StrokeName::None) {
      stage->soundPlayer->Play(engine::EnumName(strokeName));
      co_await Seconds(std::to_array(StrokeVOLengthDictionary).at(static_cast<std::size_t>(strokeName)));
    }
  } else {
    co_await Seconds(1);
  }
  finishRoutine = {};
  finishedCallback(strokeIndex);
}

bool CharacterWritingStroke::StopWaitingForName() {
  if (!playStrokeVO || !finishRoutine.IsRunning()) return false;
  finishRoutine.Stop();
  finishedCallback(strokeIndex);
  return true;
}

void CharacterWritingStroke::Halt() {
  writing = false;
  Listen(false);
  PauseWriting();
  StopNoticeAnimation();
  autoPlayTween.Kill();
}

void CharacterWritingStroke::StopWriting() {
  Halt();
  decoration->Close();
  finishRoutine.Stop();
}

void CharacterWritingStroke::ChangeWritingMaskMaterial(engine::Material material, engine::Color color) {
  maskRenderer->material = material;
  maskRenderer->tint = color;
}

std::vector<glm::vec3> CharacterWritingStroke::GetWritingPoints(Space space) const {
  std::vector<glm::vec3> places;
  if (!splineComputer) return places;
  for (const engine::SplinePoint& point : splineComputer->points) {
    places.push_back(space == Space::World ? splineComputer->GetTransform().ToWorld(point.position) : point.position);
  }
  return places;
}

std::vector<glm::vec3> CharacterWritingStroke::Corners() const {
  const std::vector<glm::vec3> points = GetWritingPoints(Space::World);
  return points.size() > 3 ? std::vector(points.begin() + 1, points.end() - 1) : points;
}

engine::SplineKind CharacterWritingStroke::GetSplineType() const {
  return splineComputer ? splineComputer->kind : engine::SplineKind::BSpline;
}

}  // namespace ZM::LK::SVGCharacter
