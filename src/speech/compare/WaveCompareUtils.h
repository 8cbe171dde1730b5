#pragma once

#include "engine/sound/AudioClip.h"
#include "speech/compare/FIRFilters.h"

namespace Inkleaf {

/// Compares two sounds by the spectra of 50 moments of each.
struct WaveCompareUtils {
  /// Returns the fraction of moments that are similar, from 0 to 1.
  static float CompareClip(const engine::AudioClip& clip1, const engine::AudioClip& clip2);
  /// Finds the first and last audible frame. Looks only at every `step`-th frame.
  static void clampClip(const engine::AudioClip& clip, int& startFrame, int& endFrame, int step);
  /// Returns the fraction of frequencies that are equally strong in both, from 0 to 1.
  static float checkFrame(const engine::AudioClip& clipA, const engine::AudioClip& clipB, int frameA, int frameB);
  /// Removes everything but 500 to 4000 Hz, the range of speech.
  static void filterCalculation(std::vector<float>& input, SoundComparer::DigitalFilter::FFT::FilterType filter);
};

}  // namespace Inkleaf
