#pragma once

#include "engine/tween/Motion.h"

#include <memory>
#include <vector>

namespace engine {

/// Runs the parts of a sequence.
class SequenceMotion final : public Motion {
 public:
  SequenceMotion();

  void Insert(double seconds, std::unique_ptr<Motion> part);
  void Insert(double seconds, Callback<> call);

  double lastBegin = 0;  // the start time of the part that was appended last

  bool IsAlive() const override;
  bool Moves(const Owner& target) const override;
  void Release(const Owner& target, bool complete) override;

 private:
  struct Part {
    double begin;
    std::unique_ptr<Motion> motion;
    Callback<> call;  // set if there is no motion
  };
  void Add(Part part);
  void Show(double part) override;
  void ShowStart() override;
  void RunTo(double moment);

  std::vector<Part> parts;  // in the order of their beginnings
  double now = 0;
  int shownRound = 0;
  bool fresh = true;  // it hasn't shown its first moment yet
};

}  // namespace engine
