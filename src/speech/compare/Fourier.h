#pragma once

#include <span>
#include <vector>

namespace SoundComparer {

/// The number of the highest bit that is set; -1 for 0.
int ilog2(int n);
/// With its lowest k bits in reverse order.
int bitrev(int a, int k);

/// The Fourier transform of n = 2^log2n values that stand in the order of their reversed bits; back again with a sign
/// of -1.
void fft(int log2n, std::span<float> imaginary, std::span<float> real, int n, int sgn);

/// How strong each pitch is, in decibels against the strongest: points / 2 values of up to `points` samples. The first
/// one, the constant part, is left at 0.
std::vector<float> ApplyFFT(std::span<const float> data, int points = 512);

}  // namespace SoundComparer
