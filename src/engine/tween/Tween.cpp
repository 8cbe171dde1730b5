#include "engine/tween/Tween.h"

#include "engine/scene/Looks.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Rectangle.h"

#include <algorithm>

namespace engine {
namespace {

using Get = glm::vec3 (Transform::*)() const;
using Set = void (Transform::*)(glm::vec3);

Tween Change(SceneObject& object, Get get, Set set, glm::vec3 to, double seconds) {
  return Tween::Property(
      object, [get](SceneObject& of) { return (of.transform.*get)(); },
      [set](SceneObject& of, glm::vec3 value) { (of.transform.*set)(value); }, to, seconds);
}

Tween Change(SceneObject& object, Get get, Set set, Axis axis, float to, double seconds) {
  const int index = static_cast<int>(axis);
  return Tween::Property(
      object, [get, index](SceneObject& of) { return (of.transform.*get)()[index]; },
      [get, set, index](SceneObject& of, float value) {
        glm::vec3 all = (of.transform.*get)();
        all[index] = value;
        (of.transform.*set)(all);
      },
      to, seconds);
}

}  // namespace

Tween Tween::Move(SceneObject& object, glm::vec3 to, double seconds) {
  return Change(object, &Transform::Position, &Transform::SetPosition, to, seconds);
}
Tween Tween::Move(SceneObject& object, Axis axis, float to, double seconds) {
  return Change(object, &Transform::Position, &Transform::SetPosition, axis, to, seconds);
}
Tween Tween::MoveLocal(SceneObject& object, glm::vec3 to, double seconds) {
  return Change(object, &Transform::LocalPosition, &Transform::SetLocalPosition, to, seconds);
}
Tween Tween::MoveLocal(SceneObject& object, Axis axis, float to, double seconds) {
  return Change(object, &Transform::LocalPosition, &Transform::SetLocalPosition, axis, to, seconds);
}
Tween Tween::TurnFully(SceneObject& object, glm::vec3 angles, double seconds) {
  return Change(object, &Transform::LocalAngles, &Transform::SetLocalAngles, angles, seconds);
}
Tween Tween::Scale(SceneObject& object, glm::vec3 to, double seconds) {
  return Change(object, &Transform::LocalScale, &Transform::SetLocalScale, to, seconds);
}
Tween Tween::Scale(SceneObject& object, float to, double seconds) { return Scale(object, glm::vec3(to), seconds); }
Tween Tween::Scale(SceneObject& object, Axis axis, float to, double seconds) {
  return Change(object, &Transform::LocalScale, &Transform::SetLocalScale, axis, to, seconds);
}

Tween Tween::MoveOffset(SceneObject& object, glm::vec2 to, double seconds) {
  return Property(Rectangle::Of(object), &Rectangle::Offset, &Rectangle::SetOffset, to, seconds);
}
Tween Tween::Resize(SceneObject& object, glm::vec2 to, double seconds) {
  return Property(Rectangle::Of(object), &Rectangle::Size, &Rectangle::SetSize, to, seconds);
}

Tween Tween::Tint(SceneObject& object, Color to, double seconds) { return Tint(object.Need<Tinted>(), to, seconds); }
Tween Tween::Tint(Tinted& graphic, Color to, double seconds) {
  return Property(graphic, &Tinted::Tint, &Tinted::SetTint, to, seconds);
}
Tween Tween::Fade(SceneObject& object, float alpha, double seconds) {
  return Fade(object.Need<Tinted>(), alpha, seconds);
}
Tween Tween::Fade(Tinted& graphic, float alpha, double seconds) {
  return Property(
      graphic, [](Tinted& of) { return of.Tint().a; },
      [](Tinted& of, float value) { of.SetTint(of.Tint().WithAlpha(value)); }, alpha, seconds);
}

Tween Tween::Begin(std::unique_ptr<Motion> made) {
  Tween tween;
  tween.motion = made.get();
  Tweens::Get().Add(std::move(made));
  return tween;
}

Tween Tween::Ease(engine::Ease ease) const {
  if (motion) motion->ease = ease;
  return *this;
}
Tween Tween::Delay(double seconds) const {
  if (motion) motion->delay = std::max(seconds, 0.0);
  return *this;
}
Tween Tween::Loops(int rounds, Loop loop) const {
  if (motion) motion->rounds = rounds == 0 ? 1 : rounds, motion->loop = loop;
  return *this;
}
Tween Tween::Unscaled() const {
  if (motion) motion->unscaled = true, motion->seen = Tweens::Clock(true);
  return *this;
}
Tween Tween::OnlyWhileActive() const {
  if (motion) motion->onlyWhileActive = true;
  return *this;
}
Tween Tween::BoundTo(Owner& owner) const {
  if (motion) motion->boundTo = Motion::Bond(&owner);
  return *this;
}
Tween Tween::Keep() const {
  if (motion) motion->kept = true;
  return *this;
}

Tween Tween::OnUpdate(Callback<> call) const {
  if (motion) motion->onUpdate = std::move(call);
  return *this;
}
Tween Tween::OnDone(Callback<> call) const {
  if (motion) motion->onDone = std::move(call);
  return *this;
}
Tween Tween::OnKill(Callback<> call) const {
  if (motion) motion->onKill = std::move(call);
  return *this;
}

void Tween::Pause() const {
  if (motion) motion->paused = true;
}
void Tween::Resume() const {
  if (motion) motion->paused = false;
}
void Tween::Rewind() const {
  if (!motion || motion->nested || !motion->IsAlive()) return;
  motion->Rewind();
  motion->paused = true;
}
void Tween::Restart() const {
  Rewind();
  Resume();
}
void Tween::Complete() const {
  if (motion && !motion->nested) motion->Complete();
}
void Tween::Kill() const {
  if (motion) motion->Kill();
}

bool Tween::IsActive() const { return motion && !motion->done && motion->IsAlive(); }
bool Tween::IsPlaying() const { return IsActive() && !motion->paused; }

void Tween::KillAll(const Owner& target) {
  if (World::IsRunning()) Tweens::Get().Release(target, false);
}
void Tween::CompleteAll(const Owner& target) {
  if (World::IsRunning()) Tweens::Get().Release(target, true);
}
bool Tween::IsPlayingOn(const Owner& target) { return World::IsRunning() && Tweens::Get().IsPlayingOn(target); }

}  // namespace engine
