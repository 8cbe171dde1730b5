#pragma once

#include "engine/scene/Component.h"

namespace ZM::Base {

/// Whether the application's sound or that of others comes first on the device. There is nothing to choose on this
/// platform, so it is only logged.
class ZMBaseNativeAudioHelper : public engine::Component {
 public:
  static void Initialize();
  static void SetAudioCategoryPlayback();
  static void SetAudioCategoryAmbient();
  /// While the category is locked, it can't be changed.
  static void ToggleAudioCategoryLock(bool locked);

  void OnCreated() override { SetCategory("Playback"); }
  void OnPause(bool paused) override;

 private:
  static ZMBaseNativeAudioHelper& Instance();
  void SetCategory(const char* category) const;

  bool isLocked = false;
};

}  // namespace ZM::Base
