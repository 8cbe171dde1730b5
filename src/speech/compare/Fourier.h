#pragma once

#include <span>
#include <vector>

namespace SoundComparer {

/// Returns the index of the highest set bit; -1 for 0.
int ilog2(int n);
/// Returns the lowest k bits of a in reverse order.
int bitrev(int a, int k);

/// Calculates the Fourier transform of n = 2^log2n values, which must be in bit-reversed order. A sign of -1 gives the
/// inverse transform.
void fft(int log2n, std::span<float> imaginary, std::span<float> real, int n, int sgn);

/// Returns the spectrum of up to `points` samples: points / 2 values in decibels, relative to the strongest frequency.
/// The first value, the constant part, is always 0.
std::vector<float> ApplyFFT(std::span<const float> data, int points = 512);

}  // namespace SoundComparer
