#include "input/TouchWorld.h"
#include "input/single/SwipeDetector.h"
#include "input/single/TouchValidators.h"
#include "input/single/UserInput.h"

namespace Education {
namespace {

using testing::ElementsAre;

struct Listener : engine::Owner, IUserInputListener, ISwipeDetectorListner {
  std::vector<std::string> heard;
  void DoTouchDown(glm::vec2) override { heard.push_back("down"); }
  void DoTouching(glm::vec2 delta) override { heard.push_back("by " + std::to_string(static_cast<int>(delta.x))); }
  void DoTouchUp() override { heard.push_back("up"); }
  void DoSwipe(Direction direction) override {
    heard.push_back("swipe " + std::to_string(static_cast<int>(direction)));
  }
};

struct UserInputs : Inkleaf::TouchWorld {
  Listener listener;
};

TEST_F(UserInputs, FollowOneFingerOnceItHasGoneFarEnough) {
  UserInput input(nullptr, std::make_unique<StandartTouchValidator>(0.1f));
  input.SetListener(&listener);
  Send(Kind::TouchDown, {100, 100});
  Send(Kind::TouchMove, {160, 400});
  Send(Kind::TouchMove, {220, 400});
  Send(Kind::TouchUp, {220, 400});
  EXPECT_THAT(listener.heard, ElementsAre("down", "by 60", "up"));

  listener.heard.clear();
  Send(Kind::TouchDown, {100, 100});
  input.Deactivate();
  Send(Kind::TouchUp, {100, 100});
  Send(Kind::TouchDown, {100, 100});
  Send(Kind::TouchUp, {100, 100});
  EXPECT_THAT(listener.heard, ElementsAre("down", "up")) << "at once, and then nothing";
  input.Activate();
  Send(Kind::TouchDown, {100, 100});
  EXPECT_EQ(listener.heard.size(), 3u);
}

TEST_F(UserInputs, SwipesAreQuickAndLong) {
  UserInput input(std::make_unique<SwipeDetector>(1.f, 0.1f, &listener), std::make_unique<StandartTouchValidator>(0));
  const auto swipe = [&](glm::vec2 step) {
    glm::vec2 at(500, 250);
    Send(Kind::TouchDown, at);
    for (int i = 0; i < 5; ++i) Send(Kind::TouchMove, at += step);
    Send(Kind::TouchUp, at);
  };
  swipe({-40, 10});
  swipe({5, -40});
  swipe({3, 3});
  EXPECT_THAT(listener.heard, ElementsAre("swipe 0", "swipe 3"));
}

}  // namespace
}  // namespace Education
