#include "speech/compare/FIRFilters.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <stdexcept>

namespace SoundComparer::DigitalFilter {
namespace {

constexpr float kPi = std::numbers::pi_v<float>;

/// The modified Bessel function of the first kind and order 0 (Abramowitz and Stegun 9.8.1 and 9.8.2).
float Bessel(float x) {
  const float size = std::abs(x);
  if (size < 3.75f) {
    const float y = (x / 3.75f) * (x / 3.75f);
    return 1 + y * (3.5156229f +
                    y * (3.0899424f + y * (1.2067492f + y * (0.2659732f + y * (0.0360768f + y * 0.0045813f)))));
  }
  const float y = 3.75f / size;
  return std::exp(size) / std::sqrt(size) *
         (0.39894228f +
          y * (0.01328592f +
               y * (0.00225319f +
                    y * (-0.00157565f +
                         y * (0.00916281f +
                              y * (-0.02057706f + y * (0.02635537f + y * (-0.01647633f + y * 0.00392377f))))))));
}

/// Returns the window's factor for the coefficient k of M on each side of the middle.
float Window(FFT::Algorithm algorithm, int k, int M, float alpha) {
  const float part = static_cast<float>(k) / static_cast<float>(M);
  switch (algorithm) {
    case FFT::Algorithm::Kaiser: return Bessel(alpha * std::sqrt(1 - part * part)) / Bessel(alpha);
    case FFT::Algorithm::Hann: return 0.5f + 0.5f * std::cos(kPi * static_cast<float>(k) / static_cast<float>(M + 1));
    case FFT::Algorithm::Hamming: return 0.54f + 0.46f * std::cos(kPi * part);
    case FFT::Algorithm::Blackman: return 0.42f + 0.5f * std::cos(kPi * part) + 0.08f * std::cos(2 * kPi * part);
    case FFT::Algorithm::Rectangular: return 1;
  }
  return 0;
}

/// The stop band attenuation of a window, and the steepness of its transition.
struct Reach {
  float attenuation, steepness;
};
constexpr Reach kReach[] = {{}, {44, 6.22f}, {53, 6.64f}, {74, 11.13f}, {21, 1.84f}};  // by Algorithm

}  // namespace

void FFT::SetOrder(int value) {
  if (value % 2 != 0) throw std::out_of_range("Order: Filter order must be an even number.");
  order = value;
}

std::vector<float> FFT::GenerateCoefficients(FilterType filterType, Algorithm alg) {
  const float highest = rate / 2;
  if (order == 0) {
    order = static_cast<int>(((StopBandAttenuation - 7.95f) / (TransitionBand * 14.36f / highest) + 1) * 2) - 1;
    order += order % 2;  // even, because the coefficients are symmetrical
  }
  if (alg != Algorithm::Kaiser) {
    const Reach& reach = kReach[static_cast<int>(alg)];
    StopBandAttenuation = reach.attenuation;
    TransitionBand = highest * reach.steepness / static_cast<float>(order);
  }

  // The middle of the frequency band and half of its width, as angles.
  float middle = 0, half = 0;
  switch (filterType) {
    case FilterType::HighPass:
      middle = kPi;
      half = kPi * (1 - (FreqFrom - TransitionBand / 2) / highest);
      break;
    case FilterType::LowPass: half = kPi * (FreqTo + TransitionBand / 2) / highest; break;
    case FilterType::BandPass:
      middle = kPi / 2 * (FreqTo + FreqFrom) / highest;
      half = kPi / 2 * (FreqTo - FreqFrom + TransitionBand) / highest;
      break;
  }
  const int M = order / 2;
  std::vector<float> h(order + 1);
  h[M] = half / kPi;
  for (int k = 1; k <= M; ++k) {
    const auto at = static_cast<float>(k);
    h[M - k] = h[M + k] = Window(alg, k, M, Alpha) * std::sin(at * half) * std::cos(at * middle) / (at * kPi);
  }
  return h;
}

void FIRFilters::SetBand(float from, float to) {
  const bool isOwn = FreqFrom != 0 || FreqTo != 0;
  fft.FreqFrom = isOwn ? FreqFrom : from;
  fft.FreqTo = isOwn ? FreqTo : to;
}

void FIRFilters::CalculateCoefficients(FFT::Algorithm algorithm, FFT::FilterType filter) {
  currentAlgorithm = algorithm;
  currentFilter = filter;
  if (algorithm == FFT::Algorithm::Kaiser) fft.StopBandAttenuation = 60, fft.TransitionBand = 500;
  SetBand(1000, 1000);
  coefficients = fft.GenerateCoefficients(filter, algorithm);
}

void FIRFilters::Filter(std::vector<float>& series, float from, float to) {
  SetBand(from, to);
  const int taps = std::min(Taps, static_cast<int>(coefficients.size()));
  // backwards, because each result needs the unfiltered samples before it
  for (int i = static_cast<int>(series.size()) - 1; i >= 0; --i) {
    float out = 0;
    for (int k = 0; k < taps && k <= i; ++k) out += series[i - k] * coefficients[k];
    series[i] = out;
  }
}

}  // namespace SoundComparer::DigitalFilter
