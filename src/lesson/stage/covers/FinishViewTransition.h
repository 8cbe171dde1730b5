#pragma once

#include "lesson/stage/covers/Transition.h"

#include <functional>

namespace ZM::LK::Core {

/// Pictures slide in from both sides. Used to change to the picture that a game shows at its end.
class FinishViewTransition : public Transition {
 public:
  std::vector<engine::Ref<engine::SceneObject>> visualArr;
  std::vector<float> posArr{-23, 23, -23, 23};   // where each picture waits, along x
  std::vector<float> delayArr{1 / 24.f, 0.125};  // seconds; one delay for every two pictures
  float moveTime = 10 / 24.f;

  static FinishViewTransition* Instance();
  /// Covers the stage, calls `change`, and uncovers the stage.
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
