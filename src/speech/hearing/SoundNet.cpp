#include "speech/hearing/SoundNet.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <complex>
#include <cstdint>
#include <fstream>
#include <functional>
#include <numeric>

namespace ZM::RuvoVoice {
namespace {

constexpr int kBands = 40, kWidth = 192;
constexpr float kPi = 3.14159265f;

/// Returns the power of 25 ms of samples in mel bands from 80 to 7600 Hz. The network was trained with the same
/// figures: what changes in this file must change in tools/train-ear, too, and the weights be made anew.
std::array<float, kBands> Bands(std::span<const float> samples) {
  std::array<std::complex<float>, 512> x{};
  for (int i = 0; i < 400; ++i) x[i] = samples[i] * (0.5f - 0.5f * std::cos(kPi * i / 200));
  for (int half = 256; half > 0; half /= 2) {  // a Fourier transform whose result is in bit-reversed order
    for (int k = 0; k < half; ++k) {
      const auto turn = std::polar(1.f, -kPi * k / half);
      for (int i = k; i < 512; i += 2 * half) {
        std::tie(x[i], x[i + half]) = std::pair(x[i] + x[i + half], (x[i] - x[i + half]) * turn);
      }
    }
  }
  std::array<float, kBands> row{};
  for (int bin = 3; bin < 244; ++bin) {
    int reversed = 0;
    for (int bit = 0; bit < 9; ++bit) reversed |= (bin >> bit & 1) << (8 - bit);
    const float place = std::log((700 + bin * 31.25f) / 780) / std::log(8300.f / 780) * (kBands + 1);
    const int below = static_cast<int>(place);
    if (below > 0) row[below - 1] += std::norm(x[reversed]) * (1 - (place - below));
    if (below < kBands) row[below] += std::norm(x[reversed]) * (place - below);
  }
  return row;
}

/// Returns the mel bands of each 10 ms, relative to the loudest frame within 0.4 s, so that the volume has no
/// influence.
Frames Spectra(std::span<const float> samples) {
  Frames out{kBands, {}};
  std::vector<float> loudness;
  for (std::size_t at = 0; at + 400 <= samples.size(); at += 160) {
    const auto row = Bands(samples.subspan(at));
    out.values.insert(out.values.end(), row.begin(), row.end());
    loudness.push_back(std::accumulate(row.begin(), row.end(), 0.f) / kBands);
  }
  for (int t = 0; t < out.Count(); ++t) {
    const float top =
        *std::max_element(loudness.begin() + std::max(0, t - 40), loudness.begin() + std::min(out.Count(), t + 41));
    for (float& value : std::span(out.values).subspan(std::size_t(t) * kBands, kBands)) {
      value = (std::log(value / (top + 1e-6f) + 1e-4f) + 5) / 3;
    }
  }
  return out;
}

}  // namespace

Frames SoundNet::Layer::operator()(const Frames& x, float least) const {
  const int places = x.size / inputs;
  Frames y{places / bandStep * outputs, {}};
  std::vector<float> patch(weights.size() / outputs);
  for (int t = 0; t < x.Count(); t += frameStep) {
    for (int place = 0; place < places; place += bandStep) {
      std::ranges::fill(patch, 0.f);
      for (int i = 0; i < frames * across; ++i) {
        const int frame = t + (i / across - frames / 2) * gap, band = place + i % across - across / 2;
        if (frame >= 0 && frame < x.Count() && band >= 0 && band < places) {
          std::copy_n(x[frame] + band * inputs, inputs, &patch[i * inputs]);
        }
      }
      for (int output = 0; output < outputs; ++output) {
        const float* row = &weights[output * patch.size()];
        float sums[8]{};  // eight sums, so that the compiler can vectorise the loop
        for (std::size_t i = 0; i < patch.size(); i += 8) {
          for (int k = 0; k < 8; ++k) sums[k] += row[i + k] * patch[i + k];
        }
        y.values.push_back(std::max(least, std::accumulate(sums, sums + 8, bias[output])));
      }
    }
  }
  return y;
}

std::optional<SoundNet> SoundNet::Read(const std::filesystem::path& path) {
  std::ifstream file(path, std::ios::binary);
  SoundNet net;
  net.layers = {{1, 32, 3, 3, 1, 2, 1}, {32, 32, 3, 3, 1, 1, 2}, {32, 32, 3, 3, 1, 1, 2}, {8 * kBands, kWidth}};
  for (const int gap : {1, 2, 3, 1, 2, 1}) net.layers.push_back({kWidth, kWidth, 3, 1, gap});
  net.layers.push_back({kWidth, static_cast<int>(sounds.size())});
  for (Layer& layer : net.layers) {
    std::vector<std::int8_t> row(std::size_t(layer.inputs) * layer.frames * layer.across);
    for (int output = 0; output < layer.outputs; ++output) {
      float scaleAndBias[2]{};
      file.read(reinterpret_cast<char*>(scaleAndBias), 8).read(reinterpret_cast<char*>(row.data()), std::ssize(row));
      for (const std::int8_t weight : row) layer.weights.push_back(weight * scaleAndBias[0]);
      layer.weights.resize((layer.weights.size() + 7) / 8 * 8);
      layer.bias.push_back(scaleAndBias[1]);
    }
  }
  return file && file.peek() == EOF ? std::optional(std::move(net)) : std::nullopt;
}

Frames SoundNet::Doubts(std::span<const float> samples) const {
  Frames x = layers[3](layers[2](layers[1](layers[0](Spectra(samples)))));
  for (std::size_t i = 4; i + 1 < layers.size(); ++i) {
    std::ranges::transform(x.values, layers[i](x).values, x.values.begin(), std::plus());
  }
  x = layers.back()(x, -INFINITY);
  for (int t = 0; t < x.Count(); ++t) {
    const float best = *std::max_element(x[t], x[t] + x.size);
    for (float& value : std::span(x.values).subspan(std::size_t(t) * x.size, x.size)) value = best - value;
  }
  return x;
}

}  // namespace ZM::RuvoVoice
