#pragma once

#include "app/start/ZMStarterFader.h"
#include "engine/base/Ref.h"

namespace Inkleaf {

/// The application's sign, in the device's language: it comes, stays and goes.
class ZMStarterLogo : public engine::Component {
 public:
  static constexpr float FadeDuration = 1.6f, StayDuration = 2;
  engine::Ref<ZMStarterFader> faderChinese, faderEnglish;

  engine::Routine Play();
};
ENGINE_DESCRIBE(ZMStarterLogo, (engine::Component), (faderChinese, faderEnglish))

class ZMStarterVideo;

/// Plays the intro: the film where the build has one, and the logo where there is none or it breaks off.
class ZMStarterPlayer : public engine::Component {
 public:
  engine::Ref<ZMStarterLogo> logo;
  engine::Ref<ZMStarterVideo> video;

  engine::Routine Play();
  bool IsStarterVideoPlaying() const;
};
ENGINE_DESCRIBE(ZMStarterPlayer, (engine::Component), (logo, video))

}  // namespace Inkleaf
