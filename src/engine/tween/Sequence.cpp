#include "engine/tween/Sequence.h"

#include "engine/tween/SequenceMotion.h"
#include "engine/tween/Tweens.h"

namespace engine {

Sequence Tween::Sequence() { return engine::Sequence(Begin(std::make_unique<SequenceMotion>())); }

SequenceMotion* Sequence::Led() const { return static_cast<SequenceMotion*>(Running()); }

Sequence Sequence::Insert(double seconds, Tween tween) const {
  SequenceMotion* led = Led();
  const Motion* part = tween.Running();
  if (led && part && part != led) led->Insert(seconds, Tweens::Get().Take(*part));
  return *this;
}

Sequence Sequence::Append(Tween tween) const {
  if (SequenceMotion* led = Led()) led->lastBegin = led->duration;
  return Join(tween);
}

Sequence Sequence::Join(Tween tween) const {
  const SequenceMotion* led = Led();
  return led ? Insert(led->lastBegin, tween) : *this;
}

Sequence Sequence::Wait(double seconds) const {
  if (SequenceMotion* led = Led()) {
    led->lastBegin = led->duration;
    led->duration += std::max(seconds, 0.0);
  }
  return *this;
}

Sequence Sequence::InsertCall(double seconds, Callback<> call) const {
  if (SequenceMotion* led = Led()) led->Insert(seconds, std::move(call));
  return *this;
}

Sequence Sequence::Call(Callback<> call) const {
  SequenceMotion* led = Led();
  if (!led) return *this;
  led->lastBegin = led->duration;
  return InsertCall(led->duration, std::move(call));
}

}  // namespace engine
