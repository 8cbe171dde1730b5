#include "speech/compare/WaveCompareUtils.h"

#include "speech/compare/Fourier.h"

#include <cmath>

namespace Inkleaf {
namespace {

using engine::AudioClip;
using SoundComparer::DigitalFilter::FFT;
using SoundComparer::DigitalFilter::FIRFilters;

constexpr int kTrimStep = 100, kMoments = 50, kFrameLength = 512;
constexpr float kAudible = 1, kSimilar = 0.7f, kTolerance = 10;

std::vector<float> Spectrum(const AudioClip& clip, int frame) {
  std::vector<float> samples(kFrameLength);
  clip.ReadSamples(frame, samples);
  WaveCompareUtils::filterCalculation(samples, FFT::FilterType::BandPass);
  return SoundComparer::ApplyFFT(samples, kFrameLength);
}

}  // namespace

float WaveCompareUtils::CompareClip(const AudioClip& clip1, const AudioClip& clip2) {
  int start1, end1, start2, end2;
  clampClip(clip1, start1, end1, kTrimStep);
  clampClip(clip2, start2, end2, kTrimStep);
  const int step1 = (end1 - start1) / (kMoments - 1), step2 = (end2 - start2) / (kMoments - 1);
  int alike = 0;
  for (int i = 0; i < kMoments; ++i) {
    alike += checkFrame(clip1, clip2, start1 + i * step1, start2 + i * step2) >= kSimilar;
  }
  return static_cast<float>(alike) / kMoments;
}

void WaveCompareUtils::clampClip(const AudioClip& clip, int& startFrame, int& endFrame, int step) {
  // A frame is audible if the sum of all samples from there to the end is. So the first frame always is, and the last
  // one is found by adding up the samples from the end.
  startFrame = 0;
  endFrame = static_cast<int>(clip.Frames()) - 1;
  std::vector<float> samples(clip.Frames() * clip.Channels());
  clip.ReadSamples(0, samples);
  double loudness = 0;
  for (int at = endFrame; at >= 0; at -= step) {
    for (const std::size_t first = static_cast<std::size_t>(at) * clip.Channels(); samples.size() > first;) {
      loudness += std::abs(samples.back());
      samples.pop_back();
    }
    if (loudness > kAudible) {
      endFrame = at;
      return;
    }
  }
}

float WaveCompareUtils::checkFrame(const AudioClip& clipA, const AudioClip& clipB, int frameA, int frameB) {
  const std::vector<float> a = Spectrum(clipA, frameA), b = Spectrum(clipB, frameB);
  int alike = 0;
  for (std::size_t i = 0; i < a.size(); ++i) alike += std::abs(a[i] - b[i]) <= kTolerance;
  return static_cast<float>(alike) / static_cast<float>(a.size());
}

void WaveCompareUtils::filterCalculation(std::vector<float>& input, FFT::FilterType filter) {
  FIRFilters filters;
  filters.FreqFrom = 500;
  filters.FreqTo = 4000;
  filters.CalculateCoefficients(FFT::Algorithm::Blackman, FFT::FilterType::BandPass);
  switch (filter) {
    case FFT::FilterType::HighPass: return filters.HighPassFilter(input);
    case FFT::FilterType::LowPass: return filters.LowPassFilter(input);
    case FFT::FilterType::BandPass: return filters.BandPassFilter(input);
  }
}

}  // namespace Inkleaf
