#include "engine/sound/Voice.h"

#include "engine/sound/Mixer.h"

#include <algorithm>
#include <cmath>

namespace engine {

Voice::~Voice() { Stop(); }

void Voice::SetClip(std::shared_ptr<const AudioClip> value) {
  Stop();
  clip = std::move(value);
}

void Voice::Play() {
  if (!clip) return;
  paused = false;
  Begin(playing ? 0 : place);
}

void Voice::Stop() {
  playing = paused = false;
  place = 0;
  UpdateAudible();
}

void Voice::Pause() {
  Settle();
  paused = playing;
  UpdateAudible();
}

void Voice::Resume() {
  Settle();
  paused = false;
  UpdateAudible();
}

bool Voice::IsPlaying() const { return playing && (loop || Elapsed() < clip->Length()); }

double Voice::Time() const {
  if (!playing) return place;
  const double elapsed = Elapsed();
  return loop ? std::fmod(elapsed, clip->Length()) : elapsed < clip->Length() ? elapsed : 0;
}

void Voice::SetTime(double seconds) {
  seconds = clip ? std::clamp(seconds, 0., clip->Length()) : 0;
  if (IsPlaying()) return Begin(seconds);
  Stop();
  place = seconds;
}

void Voice::SetVolume(float value) {
  volume = std::clamp(value, 0.f, 1.f);
  UpdateAudible();
}

void Voice::SetPitch(float value) {
  Settle();
  pitch = std::clamp(value, 0.f, 8.f);
  UpdateAudible();
}

void Voice::SetLoop(bool value) {
  Settle();
  loop = value;
}

void Voice::SetMute(bool value) {
  mute = value;
  UpdateAudible();
}

double Voice::Elapsed() const { return paused ? place : place + (mixer.Now() - since) * pitch; }

void Voice::Settle() {
  if (playing && !IsPlaying()) return Stop();
  place = Time();
  since = mixer.Now();
}

void Voice::Begin(double time) {
  playing = true;
  place = time;
  since = mixer.Now();
  take = mixer.NextTake();
  UpdateAudible();
}

void Voice::UpdateAudible() {
  const bool now = !paused && !mute && volume > 0 && pitch > 0 && IsPlaying();
  if (now != (audible >= 0)) now ? mixer.Add(*this) : mixer.Remove(*this);
}

}  // namespace engine
