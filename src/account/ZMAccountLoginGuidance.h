#pragma once

#include "framework/language/ZMBaseLanguage.h"

namespace ZM::Account {

/// A voice that sends a child to fetch a grown-up, who can sign in.
struct ZMAccountLoginGuidance {
  /// Plays the voice in the language of the device, or in another one.
  static void PlayGuidanceRequiredSFX(bool isLocalized, Base::ZMBaseLanguage specificLanguage, bool ignoreGameSFXState);
  static void StopGuidanceRequiredSFX();
};

}  // namespace ZM::Account
