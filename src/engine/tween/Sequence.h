#pragma once

#include "engine/tween/Tween.h"

namespace engine {

class SequenceMotion;

/// Combines tweens, waits and calls, one after another or at the same time, into one tween:
///
///     Tween::Sequence()
///         .Append(Tween::Move(card, up, 0.3))
///         .Join(Tween::Scale(card, 1.2f, 0.3))
///         .Wait(0.5)
///         .Call(Bind(this, &Card::Flip))
///         .Loops(Tween::Endless);
///
/// Its parts keep their own eases, delays, loops and callbacks. A part whose object is destroyed is skipped; the rest
/// continues on schedule, up to OnDone. A sequence ends with the owner that it is bound to; an endless one also ends
/// when all its objects are destroyed.
class Sequence : public Tween {
 public:
  Sequence() = default;

  Sequence Append(Tween tween) const;  // after everything added so far
  Sequence Join(Tween tween) const;    // at the same time as the last appended one
  Sequence Insert(double seconds, Tween tween) const;
  Sequence Wait(double seconds) const;
  Sequence Call(Callback<> call) const;  // called each time that this position is passed, in either direction
  Sequence InsertCall(double seconds, Callback<> call) const;

 private:
  friend class Tween;
  explicit Sequence(const Tween& begun) : Tween(begun) {}
  SequenceMotion* Led() const;
};

}  // namespace engine
