#include "speech/compare/Fourier.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <complex>
#include <limits>
#include <numbers>

namespace SoundComparer {

int ilog2(int n) { return std::bit_width(static_cast<unsigned>(n)) - 1; }

int bitrev(int a, int k) {
  int reversed = 0;
  for (int bit = 0; bit < k; ++bit) reversed |= (a >> bit & 1) << (k - 1 - bit);
  return reversed;
}

void fft(int log2n, std::span<float> imaginary, std::span<float> real, int n, int sgn) {
  for (int stage = 1; stage <= log2n; ++stage) {
    const int length = 1 << stage, half = length / 2;
    const double angle = 2 * sgn * std::numbers::pi / length;
    const std::complex<float> turn(static_cast<float>(std::cos(angle)), static_cast<float>(std::sin(angle)));
    std::complex<float> w = 1;
    for (int j = 0; j < half; ++j) {
      for (int k = j; k < n; k += length) {
        const std::complex<float> t = w * std::complex(real[k + half], imaginary[k + half]);
        real[k + half] = real[k] - t.real();
        imaginary[k + half] = imaginary[k] - t.imag();
        real[k] += t.real();
        imaginary[k] += t.imag();
      }
      w *= turn;
    }
  }
  if (n > 3) {
    std::reverse(real.begin() + 1, real.begin() + n);
    std::reverse(imaginary.begin() + 1, imaginary.begin() + n);
  }
  if (sgn == -1) {
    for (int k = 0; k < n; ++k) real[k] /= static_cast<float>(n), imaginary[k] /= static_cast<float>(n);
  }
}

std::vector<float> ApplyFFT(std::span<const float> data, int points) {
  const int bits = ilog2(points), heard = std::min(static_cast<int>(data.size()), points);
  std::vector<float> real(points), imaginary(points), spectrum(points / 2);
  for (int n = 0; n < heard; ++n) real[bitrev(n, bits)] = data[n];
  fft(bits, imaginary, real, points, 1);
  real[0] = imaginary[0] = 0;

  std::vector<float> power(heard / 2);
  float largest = std::numeric_limits<float>::lowest(), smallest = std::numeric_limits<float>::max();
  for (int k = 0; k < heard / 2; ++k) {
    power[k] = real[k] * real[k] + imaginary[k] * imaginary[k];
    largest = std::max(largest, power[k]);
    smallest = std::min(smallest, power[k]);
  }
  for (int k = 1; k < heard / 2; ++k) {
    const double level = 10 * std::log10(static_cast<double>(power[k] / (largest - smallest)));
    spectrum[k] = std::isnan(level) ? 0 : static_cast<float>(level);
  }
  return spectrum;
}

}  // namespace SoundComparer
