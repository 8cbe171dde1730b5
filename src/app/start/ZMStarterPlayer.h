#pragma once

#include "app/start/ZMStarterFader.h"
#include "engine/base/Ref.h"

namespace Inkleaf {

/// The application's logo in the device's language. It fades in, stays, and fades out.
class ZMStarterLogo : public engine::Component {
 public:
  static constexpr float FadeDuration = 1.6f, StayDuration = 2;
  engine::Ref<ZMStarterFader> faderChinese, faderEnglish;

  engine::Routine Play();
};
ENGINE_DESCRIBE(ZMStarterLogo, (engine::Component), (faderChinese, faderEnglish))

class ZMStarterVideo;

/// Plays the intro: the film if the build has one. Without a film, or if it is interrupted, shows the logo.
class ZMStarterPlayer : public engine::Component {
 public:
  engine::Ref<ZMStarterLogo> logo;
  engine::Ref<ZMStarterVideo> video;

  engine::Routine Play();
  bool IsStarterVideoPlaying() const;
};
ENGINE_DESCRIBE(ZMStarterPlayer, (engine::Component), (logo, video))

}  // namespace Inkleaf
