#pragma once

#include "engine/ui/Text.h"

namespace ZMCommon {

/// Shows the frame rate in the Text on the same object: green from 30 frames a second on, red below that, yellow up
/// to 10.
class FPSReadOut : public engine::Component {
 public:
  double updateInterval = 0.5;
  int decimals = 2;
  bool updateColor = true;

  /// The first instance is kept across scene loads. Further ones destroy themselves.
  void OnStarted() override;
  void OnFrame() override;

  static engine::Color ColorOf(double framesPerSecond);

 private:
  double timeleft = 0, accum = 0;
  int frames = 0;
};
ENGINE_DESCRIBE(FPSReadOut, (engine::Component), (updateInterval, decimals, updateColor))

}  // namespace ZMCommon
