#include "engine/tween/Motion.h"

#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>

namespace engine {

Motion::Bond::Bond(Owner* to)
    : object(dynamic_cast<SceneObject*>(to)), component(object ? nullptr : dynamic_cast<Component*>(to)) {
  if (to) life = to->SharedLife();
}

bool Motion::Bond::IsAlive() const {
  if (!life) return true;
  return life.Alive() && !(object && object->IsDestroyed()) && !(component && component->IsDestroyed());
}

bool Motion::Bond::IsActive() const {
  const SceneObject* on = component ? &component->Object() : object;
  return !on || on->IsActiveInScene();
}

bool Motion::Bond::Is(const Owner& target) const {
  return life && (life.Alive() == &target || (component && life.Alive() && &component->Object() == &target));
}

Motion::Motion(Owner* of, double seconds) : duration(std::max(seconds, 0.0)), owner(of) {}

void Motion::GoTo(double moment) {
  const double length = Length();
  // Because of rounding errors, a wait of the same length that started in the same frame could end before the tween.
  constexpr double rounding = 1e-9;
  at = moment > length - rounding ? length : std::max(moment, 0.0);
  if (!begun && at < delay) return;
  try {
    if (!begun) {
      begun = true;
      Begin();
    }
    Place();
  } catch (...) {
    ReportError(owner.life.Alive());
    Kill();
    return;
  }
  if (ended) return;
  onUpdate();
  if (ended) return;
  if (at < length) {
    done = false;
  } else if (!done) {
    done = true;
    if (!kept && !nested) End();
    onDone();
  }
}

void Motion::Place() {
  double part = 1;
  if (at >= Length()) {
    round = std::max(rounds, 1) - 1;
  } else if (duration > 0) {
    const double turns = std::min(std::max(at - delay, 0.0) / duration, 1e9);
    round = static_cast<int>(turns);
    part = turns - round;
  }
  if (loop == Loop::BackAndForth && round % 2) part = 1 - part;
  if (ease != Ease::Linear) part = Eased(ease, static_cast<float>(part));
  Show(loop == Loop::Onward ? part + round : part);
}

void Motion::Rewind() {
  at = 0;
  round = 0;
  done = false;
  if (begun) ShowStart();
}

void Motion::Complete() {
  if (!IsAlive()) return End();
  if (rounds < 0) return Kill();
  GoTo(Length());
}

void Motion::Kill() {
  if (ended) return;
  End();
  onKill();
}

void Motion::End() {
  ended = true;
  EndLife();
}

void Motion::Release(const Owner&, bool complete) { complete ? Complete() : Kill(); }

}  // namespace engine
