#pragma once

#include "engine/ui/Text.h"

namespace ZMCommon {

/// Writes how many frames a second there are into the text beside it: green from 30 on, yellow where it is a slide
/// show.
class FPSReadOut : public engine::Component {
 public:
  double updateInterval = 0.5;
  int decimals = 2;
  bool updateColor = true;

  void OnFrame() override;

  static engine::Color ColorOf(double framesPerSecond);

 private:
  double timeleft = 0, accum = 0;
  int frames = 0;
};
ENGINE_DESCRIBE(FPSReadOut, (engine::Component), (updateInterval, decimals, updateColor))

}  // namespace ZMCommon
