#pragma once

#include "engine/tween/Tween.h"

namespace engine {

class SequenceMotion;

/// Tweens, waits and calls after and beside each other, led as one tween:
///
///     Tween::Sequence()
///         .Append(Tween::Move(card, up, 0.3))
///         .Join(Tween::Scale(card, 1.2f, 0.3))
///         .Wait(0.5)
///         .Call(Bind(this, &Card::Flip))
///         .Loops(Tween::Endless);
///
/// Its parts keep their own eases, delays, rounds and calls. A part whose object is gone is passed over; the rest goes
/// on in its time, up to OnDone. It ends with what it is bound to; an endless one also when all that it moves is gone.
class Sequence : public Tween {
 public:
  Sequence() = default;

  Sequence Append(Tween tween) const;  // after all that is there so far
  Sequence Join(Tween tween) const;    // beside the one that was appended last
  Sequence Insert(double seconds, Tween tween) const;
  Sequence Wait(double seconds) const;
  Sequence Call(Callback<> call) const;  // each time that it passes here, in either direction
  Sequence InsertCall(double seconds, Callback<> call) const;

 private:
  friend class Tween;
  explicit Sequence(const Tween& begun) : Tween(begun) {}
  SequenceMotion* Led() const;
};

}  // namespace engine
