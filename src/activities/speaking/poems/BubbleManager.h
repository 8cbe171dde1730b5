#pragma once

#include "engine/physics/Body2D.h"
#include "lesson/props/frames/SVGAnimatorBase.h"
#include "lesson/touch/TapChecker.h"
#include "sound/SoundInfo.h"

#include <numbers>

namespace Inkleaf {

/// A soap bubble: it is blown for a second, floats on, and bursts at a tap.
class Bubble : public engine::Component {
 public:
  engine::Ref<engine::Body2D> rigidbody2D;           // default: the one on its object
  engine::Ref<ZM::LK::Core::TapChecker> tapChecker;  // default: the one on its object
  engine::Asset<SoundInfo> breakSound, createSound;
  engine::Ref<ZM::LK::Core::SVGAnimator> bubbleAnimator;

  engine::Callback<Bubble&> onBreak;

  void PlayCreate(glm::vec2 push);
  /// Lets the bubble burst, if it hasn't yet. It is destroyed when its drops have disappeared.
  void PlayBreak();

  void OnFixedStep() override;

 private:
  engine::Routine Burst();

  glm::vec2 force{0};
  int count = 50;  // fixed steps in which it is still pushed
  bool broken = false;
};
ENGINE_DESCRIBE(Bubble, (engine::Component),
                (rigidbody2D, tapChecker, breakSound, createSound, bubbleAnimator, PlayBreak))

/// Creates bubbles as its child objects: speaking/BubbleManager.
class BubbleManager : public engine::Component {
 public:
  std::vector<engine::Ref<Bubble>> bubbleTemplateList;
  engine::Ref<engine::SceneObject> bubbleCreatePos, leftRewardBubblePos, rightRewardBubblePos;
  float minScale = 0.5f, maxScale = 1.8f;  // for the volumes 0 and 100
  float minForce = 1, maxForce = 2;
  float startAngle = 0, endAngle = std::numbers::pi_v<float>;  // of the push, in radians
  float playBreakAllTime = 2;

  /// Most bubbles with the same index look alike.
  void CreateBubbleByScore(int score, int volume, int index);
  Bubble& CreateBubble(int bubbleIndex, float scale, glm::vec3 localPosition, glm::vec2 force);
  /// Creates sixteen bubbles from both sides, within two seconds.
  engine::Routine CorPlayRewardBubble();
  /// Lets all bubbles burst within playBreakAllTime, the oldest first.
  void BreakAllBubble();
  /// The bubbles that haven't burst, the oldest first.
  const std::vector<engine::Ref<Bubble>>& BubbleList() const { return bubbleList; }

 private:
  int RandomLook() const;
  engine::Routine BreakAll();
  void OnBubbleBreak(Bubble& bubble) { std::erase(bubbleList, &bubble); }

  std::vector<engine::Ref<Bubble>> bubbleList;
  std::vector<int> shuffle;
  engine::RoutineHandle breaking;
};
ENGINE_DESCRIBE(BubbleManager, (engine::Component),
                (bubbleTemplateList, bubbleCreatePos, leftRewardBubblePos, rightRewardBubblePos, minScale, maxScale,
                 minForce, maxForce, startAngle, endAngle, playBreakAllTime, BreakAllBubble))

/// Shows Fenno in one of four poses. The clips or buttons of a template can select the pose.
class PoemBubbleFenno : public engine::Component {
 public:
  enum class FennoState { Wave, Blow, Confuse, Wait };

  engine::Ref<engine::SceneObject> fennoWave, fennoBlow, fennoConfuse, fennoWait;

  FennoState State() const { return fennoState; }
  void SetState(FennoState state);
  /// Waves for two seconds, and then waits.
  void PlayWave();
  void PlayBlow() { SetState(FennoState::Blow); }
  void PlayConfuse() { SetState(FennoState::Confuse); }
  void PlayWait() { SetState(FennoState::Wait); }

  void OnCreated() override { PlayWait(); }

 private:
  FennoState fennoState = FennoState::Wait;
  engine::DelayedCall endOfWave;
};
ENGINE_DESCRIBE(PoemBubbleFenno, (engine::Component),
                (fennoWave, fennoBlow, fennoConfuse, fennoWait, PlayWave, PlayBlow, PlayConfuse, PlayWait))

}  // namespace Inkleaf
