#pragma once

#include "engine/sound/AudioClip.h"
#include "speech/compare/FIRFilters.h"

namespace Inkleaf {

/// Tells how alike two sounds are, by the pitches of 50 moments of each.
struct WaveCompareUtils {
  /// From 0 to 1: the share of the moments that are alike.
  static float CompareClip(const engine::AudioClip& clip1, const engine::AudioClip& clip2);
  /// Between which samples something is heard, looking at every so-manieth.
  static void clampClip(const engine::AudioClip& clip, int& startFrame, int& endFrame, int step);
  /// From 0 to 1: the share of the pitches that are as strong in both.
  static float checkFrame(const engine::AudioClip& clipA, const engine::AudioClip& clipB, int frameA, int frameB);
  /// Leaves what lies between 500 and 4000 Hz, where speech is.
  static void filterCalculation(std::vector<float>& input, SoundComparer::DigitalFilter::FFT::FilterType filter);
};

}  // namespace Inkleaf
