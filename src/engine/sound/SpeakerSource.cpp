#include "engine/sound/SpeakerSource.h"

#include "engine/base/Log.h"

#include <AL/al.h>
#include <AL/alext.h>

#include <cmath>
#include <utility>

namespace engine {
namespace {

constexpr std::size_t kQueued = 3;  // pieces: enough to last while a frame or a decoder is slow

}  // namespace

SpeakerSource::SpeakerSource(const Sounding& voice)
    : take(voice.take), clip(voice.clip), next(static_cast<std::int64_t>(voice.time * clip->Rate())) {
  offset = next % SoundPieces::FramesEach(*clip);
  next /= SoundPieces::FramesEach(*clip);
  alGenSources(1, &source);
  ranOut = !source;  // OpenAL has no more sources: this sound is silent
  alSourcei(source, AL_SOURCE_RELATIVE, AL_TRUE);
  alSourcef(source, AL_ROLLOFF_FACTOR, 0);
  Update(voice);
}

SpeakerSource::~SpeakerSource() {
  alSourceStop(source);
  alDeleteSources(1, &source);
}

void SpeakerSource::Update(const Sounding& voice) {
  if (volume != voice.volume) alSourcef(source, AL_GAIN, volume = voice.volume);
  if (pitch != voice.pitch) alSourcef(source, AL_PITCH, pitch = voice.pitch);
  if (pan != voice.pan) {
    pan = voice.pan;
    alSource3f(source, AL_POSITION, std::sin(pan), 0, -std::cos(pan));
  }
  loop = voice.loop;
  looped |= voice.loop;
}

void SpeakerSource::Silence() { alSourcef(source, AL_GAIN, volume = 0); }

void SpeakerSource::RunOut() {
  // The beginning of the next round may already be queued.
  if (looped) Silence();
  loop = false;
}

void SpeakerSource::Feed(SoundPieces& pieces) {
  if (ranOut) return;
  ALint played = 0, state = 0;
  alGetSourcei(source, AL_SOURCE_STATE, &state);
  alGetSourcei(source, AL_BUFFERS_PROCESSED, &played);
  for (; played > 0; --played, queued.pop_front()) {
    ALuint buffer;
    alSourceUnqueueBuffers(source, 1, &buffer);
  }
  try {
    Queue(pieces);
  } catch (const std::exception& error) {
    log::Error("{}", error.what());
    ranOut = true;
  }
  if (state == AL_PLAYING) return;
  if (queued.empty()) ranOut = true;
  if (offset) alSourcei(source, AL_SAMPLE_OFFSET, static_cast<ALint>(std::exchange(offset, 0)));
  alSourcePlay(source);
}

void SpeakerSource::Queue(SoundPieces& pieces) {
  while (queued.size() < kQueued) {
    if (next == SoundPieces::Count(*clip)) {
      if (!loop) return;
      next = 0;
    }
    queued.push_back(pieces.Get(clip, next++, reader));
    alSourceQueueBuffers(source, 1, &queued.back()->buffer);
  }
}

}  // namespace engine
