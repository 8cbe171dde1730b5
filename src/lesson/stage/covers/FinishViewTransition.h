#pragma once

#include "lesson/stage/covers/Transition.h"

#include <functional>

namespace ZM::LK::Core {

/// Pieces slide in from both sides: around the picture that a game shows at its end.
class FinishViewTransition : public Transition {
 public:
  std::vector<engine::Ref<engine::SceneObject>> visualArr;
  std::vector<float> posArr{-23, 23, -23, 23};   // where each waits, along x
  std::vector<float> delayArr{1 / 24.f, 0.125};  // for each two
  float moveTime = 10 / 24.f;

  static FinishViewTransition* Instance();
  /// Closes over the stage, and opens on what `change` has made of it.
  static engine::Routine Around(std::function<void()> change);

 private:
  engine::Routine Cover(int) override;
  engine::Routine Uncover() override { return Slide(false); }
  void Rest() override;
  engine::Routine Whole(engine::Callback<> callback, int viewIndex) override;
  engine::Routine Slide(bool in);
};
ENGINE_DESCRIBE(FinishViewTransition, (Transition), (visualArr, posArr, delayArr, moveTime))

}  // namespace ZM::LK::Core
