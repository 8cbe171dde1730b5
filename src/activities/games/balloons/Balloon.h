#pragma once

#include "engine/stage/Picture.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"
#include "lesson/props/frames/SVGAnimatorBase.h"
#include "sound/SoundInfo.h"

namespace Inkleaf::Core {

struct BalloonConfig {
  ZM::LK::Core::VectorAsset pic;
  std::string color;  // the colour of its text, and of its part of the word on the board
  engine::Asset<ZM::LK::Core::SVGFramesClip> svgFramesClip;
  std::string text;
  engine::Asset<SoundInfo> sound;
  bool isCorrect = false;
};

/// A balloon that rises with a character or a syllable. A tap on a right one releases a chick, and on a wrong one a
/// small cloud. Afterwards the balloon is hidden.
class Balloon : public engine::Component {
 public:
  engine::Ref<engine::Picture> balloonPic;
  engine::Ref<ZM::LK::Core::SVGAnimator> balloonAnim, chick, wrongFeedbackAnim;
  engine::Ref<engine::Text> text;
  engine::Asset<SoundInfo> balloonExplode;
  std::vector<engine::Asset<SoundInfo>> chickSound;  // for the chick's appearance, its landing, and the cloud
  float chickSpeed = 6;

  engine::Callback<Balloon&> OnBalloonOnTop;

  void Init(BalloonConfig balloonConfig);
  const BalloonConfig& Config() const { return config; }
  bool HasBurst() const { return burst; }
  bool IsAnimFinish() const { return !Object().IsActive(); }

  void FlyUp(float topPosY);
  void StopMove() { flyUp.Kill(); }
  /// A balloon waits while the hint's finger points at it or the child's rests on it, so that a young child reaches it.
  bool IsPointedAt() const { return pointedAt; }
  /// Calls `heard` when its sound starts, a moment after the bang.
  void OnTapped(engine::Callback<> heard);
  /// Bursts without releasing anything.
  void Explode();

  void OnFrame() override;

 private:
  engine::Routine Burst();
  engine::Routine Open(engine::Callback<> heard);
  engine::Routine Vanish();
  engine::Routine DropChick();
  engine::Routine ShowCloud();

  BalloonConfig config;
  engine::Tween flyUp;
  bool burst = false, pointedAt = false;
};
ENGINE_DESCRIBE(Balloon, (engine::Component),
                (balloonPic, balloonAnim, chick, wrongFeedbackAnim, text, balloonExplode, chickSound, chickSpeed))

}  // namespace Inkleaf::Core
