#pragma once

#include "engine/stage/Picture.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"
#include "lesson/props/frames/SVGAnimatorBase.h"
#include "sound/SoundInfo.h"

namespace Inkleaf::Core {

struct BalloonConfig {
  ZM::LK::Core::VectorAsset pic;
  std::string color;  // of its text, and of what it finds on the board
  engine::Asset<ZM::LK::Core::SVGFramesClip> svgFramesClip;
  std::string text;
  engine::Asset<SoundInfo> sound;
  bool isCorrect = false;
};

/// Rises with a character or a syllable. Out of a right one falls a chick, out of a wrong one comes a little cloud.
/// It hides itself when all that is over.
class Balloon : public engine::Component {
 public:
  engine::Ref<engine::Picture> balloonPic;
  engine::Ref<ZM::LK::Core::SVGAnimator> balloonAnim, chick, wrongFeedbackAnim;
  engine::Ref<engine::Text> text;
  engine::Asset<SoundInfo> balloonExplode;
  std::vector<engine::Asset<SoundInfo>> chickSound;  // the chick is seen; it lands; the cloud is seen
  float chickSpeed = 6;

  engine::Callback<Balloon&> OnBalloonOnTop;

  void Init(BalloonConfig balloonConfig);
  const BalloonConfig& Config() const { return config; }
  bool HasBurst() const { return burst; }
  bool IsAnimFinish() const { return !Object().IsActive(); }

  void FlyUp(float topPosY);
  void StopMove() { flyUp.Kill(); }
  /// `heard` is called when it says its sound, a moment after the bang.
  void OnTapped(engine::Callback<> heard);
  /// Bursts, with nothing inside.
  void Explode();

 private:
  engine::Routine Burst();
  engine::Routine Open(engine::Callback<> heard);
  engine::Routine Vanish();
  engine::Routine DropChick();
  engine::Routine ShowCloud();

  BalloonConfig config;
  engine::Tween flyUp;
  bool burst = false;
};
ENGINE_DESCRIBE(Balloon, (engine::Component),
                (balloonPic, balloonAnim, chick, wrongFeedbackAnim, text, balloonExplode, chickSound, chickSpeed))

}  // namespace Inkleaf::Core
