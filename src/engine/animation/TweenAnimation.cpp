#include "engine/animation/TweenAnimation.h"

#include "engine/scene/Looks.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Rectangle.h"

namespace engine {

void TweenAnimation::OnStarted() {
  if (playOnStart && !made) Restart();
}

void TweenAnimation::Restart() {
  if (made) return tween.Restart();
  made = true;
  SceneObject& object = Object();
  if (const Rectangle* place = object.Get<Rectangle>()) place->Settle();  // it may not have been laid out yet
  const Sequence all = Tween::Sequence();
  if (move) all.Join(Tween::MoveLocal(object, object.transform.LocalPosition() + *move, seconds).Ease(ease));
  if (turn) all.Join(Tween::TurnBy(object, *turn, seconds).Ease(ease));
  if (scale) all.Join(Tween::Scale(object, object.transform.LocalScale() * glm::vec3(*scale, 1), seconds).Ease(ease));
  if (tint) all.Join(Tween::Tint(object, object.Need<Tinted>().Tint() * *tint, seconds).Ease(ease));
  tween = all.Delay(delay).Loops(rounds, loop).BoundTo(*this).Keep().OnDone(Bind(this, [this] { onDone(); }));
}

void TweenAnimation::Rewind() { tween.Rewind(); }

void TweenAnimation::Kill() {
  tween.Kill();
  made = false;
}

}  // namespace engine
