#pragma once

#include "engine/tween/Motion.h"

#include <memory>
#include <random>
#include <vector>

namespace engine {

/// The running tweens, in the order in which they were created. Each World has one Tweens.
class Tweens : public Owner {
 public:
  Tweens();

  static Tweens& Get();
  static double Clock(bool unscaled);

  void Add(std::unique_ptr<Motion> motion);
  /// Removes a motion from the list and returns it, for a sequence.
  std::unique_ptr<Motion> Take(const Motion& motion);

  void Release(const Owner& target, bool complete);
  bool IsPlayingOn(const Owner& target) const;

  std::minstd_rand random;  // the same in every run

 private:
  void Step();
  void Sweep();

  std::vector<std::unique_ptr<Motion>> running;  // with gaps, until the next step
};

}  // namespace engine
