#include "engine/tween/SequenceMotion.h"

#include "engine/base/Log.h"

#include <algorithm>

namespace engine {
namespace {

bool Lives(const Motion* motion) { return motion && !motion->ended && motion->IsAlive(); }

}  // namespace

SequenceMotion::SequenceMotion() : Motion(nullptr, 0) { ease = Ease::Linear; }

void SequenceMotion::Insert(double seconds, std::unique_ptr<Motion> part) {
  if (!part) return;
  if (part->rounds < 0) {
    log::Warning("a tween without an end stands in a sequence and runs one round there");
    part->rounds = 1;
  }
  part->nested = true;
  duration = std::max(duration, seconds + part->Length());
  Add({seconds, std::move(part), {}});
}

void SequenceMotion::Insert(double seconds, Callback<> call) {
  duration = std::max(duration, seconds);
  Add({seconds, nullptr, std::move(call)});
}

void SequenceMotion::Add(Part part) {
  const auto place = std::upper_bound(parts.begin(), parts.end(), part.begin,
                                      [](double begin, const Part& other) { return begin < other.begin; });
  parts.insert(place, std::move(part));
}

bool SequenceMotion::IsAlive() const {
  if (!Motion::IsAlive()) return false;
  // A finite sequence runs to its end even without its objects, because other code may wait for that. An endless one
  // would never be removed.
  if (rounds >= 0 && !done && !(kept && paused)) return true;
  bool any = false;
  for (const Part& part : parts) {
    if (Lives(part.motion.get())) return true;
    any |= part.motion != nullptr;
  }
  return !any;
}

bool SequenceMotion::Moves(const Owner& target) const {
  return Motion::Moves(target) || std::any_of(parts.begin(), parts.end(), [&](const Part& part) {
           return Lives(part.motion.get()) && part.motion->Moves(target);
         });
}

void SequenceMotion::Release(const Owner& target, bool complete) {
  const bool movesOthers = std::any_of(parts.begin(), parts.end(), [&](const Part& part) {
    return Lives(part.motion.get()) && !part.motion->Moves(target);
  });
  if (Motion::Moves(target) || !movesOthers) return Motion::Release(target, complete);
  for (std::size_t i = 0; i < parts.size(); ++i) {
    Motion* motion = parts[i].motion.get();
    if (!Lives(motion) || !motion->Moves(target)) continue;
    motion->Release(target, complete);
    motion->End();
  }
}

void SequenceMotion::Show(double part) {
  if (loop == Loop::Onward) part -= round;  // a sequence can't continue from its end, so it restarts
  if (round != shownRound) {
    // Complete rounds that were missed in a long pause are skipped.
    const bool wentBack = loop == Loop::BackAndForth && shownRound % 2;
    RunTo(wentBack ? 0 : duration);
    if (ended) return;
    if (loop != Loop::BackAndForth) ShowStart();
    shownRound = round;
  }
  RunTo(part * duration);
}

void SequenceMotion::ShowStart() {
  for (std::size_t i = parts.size(); i-- > 0;) {
    if (Lives(parts[i].motion.get())) parts[i].motion->Rewind();
  }
  now = 0;
  shownRound = 0;
  fresh = true;
}

void SequenceMotion::RunTo(double moment) {
  const double before = std::exchange(now, moment);
  const bool first = std::exchange(fresh, false);
  const bool forward = moment >= before;
  // Uses an index, because a callback may add parts to the sequence.
  for (std::size_t i = 0; i < parts.size() && !ended; ++i) {
    const Part& part = parts[forward ? i : parts.size() - 1 - i];
    if (part.begin > std::max(moment, before)) continue;
    if (Motion* motion = part.motion.get()) {
      const bool arrived = forward ? motion->done : motion->at <= 0;
      if (!arrived && Lives(motion)) motion->GoTo(moment - part.begin);
    } else if (forward ? part.begin > before || first : part.begin >= moment && part.begin < before) {
      const Callback<> call = part.call;
      call();
    }
  }
}

}  // namespace engine
