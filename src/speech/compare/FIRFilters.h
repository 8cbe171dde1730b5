#pragma once

#include <vector>

namespace SoundComparer::DigitalFilter {

/// Designs finite impulse response filters: calculates the coefficients by which the latest samples are weighted.
class FFT {
 public:
  enum class Algorithm { Kaiser, Hann, Hamming, Blackman, Rectangular };  // the window around the ideal filter
  enum class FilterType { HighPass, LowPass, BandPass };

  float FreqFrom = 0, FreqTo = 0;  // the band, in Hz
  // In decibels and Hz. Input for Kaiser's window. With other windows, GenerateCoefficients stores here what they
  // achieve.
  float StopBandAttenuation = 60, TransitionBand = 500;
  float Alpha = 4;  // the parameter of Kaiser's window

  float Rate() const { return rate; }  // samples a second
  void SetRate(float value) { rate = value; }
  /// The number of coefficients minus one. With 0, the next design calculates it from StopBandAttenuation and
  /// TransitionBand.
  int Order() const { return order; }
  /// Throws std::out_of_range if the value is odd.
  void SetOrder(int value);

  std::vector<float> GenerateCoefficients(FilterType filterType, Algorithm alg);

 private:
  float rate = 11025;
  int order = 0;
};

/// Removes frequencies outside a band from a series of samples.
class FIRFilters {
 public:
  int Taps = 35;  // how many coefficients are used
  /// The frequency band of the next design. If both are 0, 1000 Hz is used.
  float FreqFrom = 0, FreqTo = 0;

  void SetStopBandAttenuation(float value) { fft.StopBandAttenuation = value; }
  void SetTransitionBand(float value) { fft.TransitionBand = value; }
  void SetAlpha(float value) { fft.Alpha = value; }
  void SetOrder(int value) { fft.SetOrder(value); }
  FFT::Algorithm CurrentAlgorithm() const { return currentAlgorithm; }
  FFT::FilterType CurrentFilter() const { return currentFilter; }

  void CalculateCoefficients(FFT::Algorithm algorithm, FFT::FilterType filter);

  /// All three filter with the latest coefficients. They only differ in the frequency band that they set for the next
  /// design.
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
