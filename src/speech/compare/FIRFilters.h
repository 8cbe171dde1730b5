#pragma once

#include <vector>

namespace SoundComparer::DigitalFilter {

/// Designs filters: how much of each of the last samples goes into the next one.
class FFT {
 public:
  enum class Algorithm { Kaiser, Hann, Hamming, Blackman, Rectangular };  // the window around the ideal filter
  enum class FilterType { HighPass, LowPass, BandPass };

  float FreqFrom = 0, FreqTo = 0;  // the band, in Hz
  // In decibels and Hz. A design with another window than Kaiser's writes here what that window reaches.
  float StopBandAttenuation = 60, TransitionBand = 500;
  float Alpha = 4;  // of Kaiser's window

  float Rate() const { return rate; }  // samples a second
  void SetRate(float value) { rate = value; }
  /// One less than there are coefficients. 0, and the next design finds one by the two figures above.
  int Order() const { return order; }
  /// Throws std::out_of_range for an odd one.
  void SetOrder(int value);

  std::vector<float> GenerateCoefficients(FilterType filterType, Algorithm alg);

 private:
  float rate = 11025;
  int order = 0;
};

/// Takes from a series of samples what lies outside a band of pitches.
class FIRFilters {
 public:
  int Taps = 35;  // so many coefficients are used
  /// Where the next design has its band; 0 and 0 for 1000 Hz.
  float FreqFrom = 0, FreqTo = 0;

  void SetStopBandAttenuation(float value) { fft.StopBandAttenuation = value; }
  void SetTransitionBand(float value) { fft.TransitionBand = value; }
  void SetAlpha(float value) { fft.Alpha = value; }
  void SetOrder(int value) { fft.SetOrder(value); }
  const FFT& Design() const { return fft; }
  FFT::Algorithm CurrentAlgorithm() const { return currentAlgorithm; }
  FFT::FilterType CurrentFilter() const { return currentFilter; }

  void CalculateCoefficients(FFT::Algorithm algorithm, FFT::FilterType filter);

  /// These all filter with what was designed last. They differ in the band that they leave to the next design.
  void LowPassFilter(std::vector<float>& series) { Filter(series, 0, 1000); }
  void HighPassFilter(std::vector<float>& series) { Filter(series, 2000, 4000); }
  void BandPassFilter(std::vector<float>& series) { Filter(series, 1000, 1000); }

 private:
  void SetBand(float from, float to);
  void Filter(std::vector<float>& series, float from, float to);

  FFT fft;
  FFT::Algorithm currentAlgorithm = FFT::Algorithm::Kaiser;
  FFT::FilterType currentFilter = FFT::FilterType::HighPass;
  std::vector<float> coefficients;
};

}  // namespace SoundComparer::DigitalFilter
