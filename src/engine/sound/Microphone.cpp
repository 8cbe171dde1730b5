#include "engine/sound/Microphone.h"

#include "engine/base/Log.h"
#include "engine/sound/WavWriter.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include <algorithm>
#include <cmath>
#include <numeric>
#include <utility>

namespace engine {
namespace {

/// Returns null if there is no microphone. In its place, PulseAudio and PipeWire offer what the loudspeaker plays.
ALCdevice* OpenDevice() {
  ALCdevice* device = alcCaptureOpenDevice(nullptr, Microphone::kRate, AL_FORMAT_MONO16, Microphone::kRate * 2);
  if (!device) return nullptr;
  const std::string_view name = alcGetString(device, ALC_CAPTURE_DEVICE_SPECIFIER);
  if (!name.starts_with("Monitor of ")) return device;
  alcCaptureCloseDevice(device);
  return nullptr;
}

}  // namespace

Microphone::Microphone(bool real) : real(real) {}

Microphone::~Microphone() { Stop(); }

void Microphone::Start(double longest) {
  Stop();
  samples.clear();
  standInStart = 0;
  most = static_cast<std::size_t>(longest * kRate);
  due = 0;
  recording = true;
  Open();
}

void Microphone::Stop() {
  Close();
  recording = false;
}

void Microphone::SetPaused(bool on) {
  paused = on;
  if (paused) {
    Close();
  } else {
    Open();
  }
}

void Microphone::Open() {
  if (!real || !recording || paused || device) return;
  device = OpenDevice();
  searching = 0;
  if (device) alcCaptureStart(static_cast<ALCdevice*>(device));
  if (!device && !missing) log::Warning("No microphone was found: a recording holds its stand-in");
  missing = !device;
}

void Microphone::Close() {
  if (!device) return;
  if (!standIn) Capture();
  alcCaptureCloseDevice(static_cast<ALCdevice*>(std::exchange(device, nullptr)));
}

/// The device disappears when it is unplugged or the sound server ends.
void Microphone::KeepConnected(double seconds) {
  constexpr double pause = 1;
  ALCint connected = ALC_TRUE;
  if (device) alcGetIntegerv(static_cast<ALCdevice*>(device), ALC_CONNECTED, 1, &connected);
  if (!connected) Close();
  searching += seconds;
  if (!device && searching >= pause) Open();
}

void Microphone::Step(double seconds) {
  if (!recording || paused) return;
  KeepConnected(seconds);
  if (device && !standIn) {
    Capture();
  } else {
    HearStandIn(seconds);
  }
  if (samples.size() < most) return;
  Stop();
  samples.resize(most);
}

int Microphone::Level() const {
  if (!recording) return 0;
  const auto recent = Samples().last(std::min<std::size_t>(samples.size(), kRate / 15));
  if (recent.empty()) return 0;
  const float power =
      std::inner_product(recent.begin(), recent.end(), recent.begin(), 0.f) / static_cast<float>(recent.size());
  // Loudness is perceived in decibels; there are 60 between a quiet room and the loudest sound.
  return std::clamp(static_cast<int>(100 + 100 * 10 * std::log10(power + 1e-9f) / 60), 0, 100);
}

void Microphone::Save(const std::filesystem::path& path) const {
  WavWriter file(path, kRate, 1);
  file.Write(samples);
  file.Finish();
}

void Microphone::Capture() {
  ALCint count = 0;
  alcGetIntegerv(static_cast<ALCdevice*>(device), ALC_CAPTURE_SAMPLES, 1, &count);
  std::vector<std::int16_t> heard(static_cast<std::size_t>(count));
  alcCaptureSamples(static_cast<ALCdevice*>(device), heard.data(), count);
  for (const auto sample : heard) samples.push_back(static_cast<float>(sample) / 32768);
}

void Microphone::HearStandIn(double seconds) {
  due += seconds * kRate;
  const auto count = static_cast<std::size_t>(due);
  due -= static_cast<double>(count);
  if (!standIn) return samples.resize(samples.size() + count);

  // Each sample is the mean of the clip's samples in the same period.
  const double ratio = static_cast<double>(standIn->Rate()) / kRate;
  const auto first = static_cast<std::int64_t>(static_cast<double>(samples.size() - standInStart) * ratio);
  const auto channels = static_cast<std::size_t>(standIn->Channels());
  std::vector<float> clip((static_cast<std::size_t>(static_cast<double>(count) * ratio) + 2) * channels);
  standIn->ReadSamples(first, clip);
  for (std::size_t i = 0; i < count; ++i) {
    const auto from = static_cast<std::size_t>(static_cast<double>(i) * ratio) * channels;
    const auto to = std::max(static_cast<std::size_t>(static_cast<double>(i + 1) * ratio) * channels, from + channels);
    samples.push_back(
        std::accumulate(clip.begin() + static_cast<long>(from), clip.begin() + static_cast<long>(to), 0.f) /
        static_cast<float>(to - from));
  }
}

}  // namespace engine
