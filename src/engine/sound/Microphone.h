#pragma once

#include "engine/sound/AudioClip.h"

namespace engine {

/// Records the child's voice: one channel, 16000 samples a second, as speech recognition needs it.
class Microphone {
 public:
  static constexpr int kRate = 16000;

  /// If `real` is false or there is no device, it records the stand-in. A device that is unplugged during a recording
  /// is searched for again.
  explicit Microphone(bool real);
  ~Microphone();

  /// Sets a sound that is recorded instead of the device, from now on or from the next start on. Null: the real device,
  /// or silence.
  void SetStandIn(std::shared_ptr<const AudioClip> clip) { standIn = std::move(clip), standInStart = samples.size(); }

  /// Whether the last start found no device.
  bool IsMissing() const { return missing; }

  /// Starts a new recording, which stops by itself after `longest` seconds.
  void Start(double longest = 60);
  void Stop();
  bool IsRecording() const { return recording; }
  /// While it is paused the device is closed. The recording continues afterwards.
  void SetPaused(bool on);
  /// Called once per frame with the time that has passed.
  void Step(double seconds);

  /// How loud it is right now: 0 silence, 100 as loud as can be.
  int Level() const;
  double Length() const { return static_cast<double>(samples.size()) / kRate; }
  /// The samples of the last recording so far, from -1 to 1.
  std::span<const float> Samples() const { return samples; }
  std::span<float> Samples() { return samples; }
  /// Moves the samples out of a stopped recording, without a copy.
  std::vector<float> TakeSamples() { return std::move(samples); }
  /// As a WAV file. Throws std::runtime_error when it can't be written.
  void Save(const std::filesystem::path& path) const;

 private:
  void Open();
  void Close();
  void KeepConnected(double seconds);
  void Capture();
  void HearStandIn(double seconds);

  const bool real;
  std::shared_ptr<const AudioClip> standIn;
  std::size_t standInStart = 0;  // the sample of the recording at which it begins
  void* device = nullptr;        // OpenAL's
  bool recording = false, paused = false, missing = false;
  double searching = 0;  // seconds since it was last looked for
  std::size_t most = 0;
  double due = 0;  // samples of the stand-in that are still to be added
  std::vector<float> samples;
};

}  // namespace engine
