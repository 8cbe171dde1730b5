#include "engine/sound/Mixer.h"

#include "engine/sound/Speaker.h"

#include <glm/geometric.hpp>

#include <algorithm>

namespace engine {
namespace {

constexpr float kUnderSpeech = 0.35f;  // a word is still clear beside a jingle that answers the same tap

}  // namespace

Mixer::Mixer() = default;
Mixer::~Mixer() = default;

void Mixer::SetSpeaker(std::unique_ptr<Speaker> output) {
  speaker.reset();  // the old speaker must be closed before the new one opens
  speaker = std::move(output);
}

void Mixer::Step(double seconds) {
  if (speaker) speaker->Step(seconds);
  now += seconds;
  besideSpeech = std::min(1.f, besideSpeech + static_cast<float>(seconds));
  for (std::size_t i = audible.size(); i-- > 0;) {
    Voice& voice = *audible[i];
    if (voice.IsPlaying()) continue;
    if (speaker) speaker->LetRunOut(voice.take);
    voice.Stop();
  }
}

void Mixer::Present(double late) {
  for (Voice* voice : audible) {
    if (voice->take > presented) voice->since += late;
  }
  presented = takes;
  if (late > 0) Step(late);
  if (!speaker) return;
  if (std::ranges::any_of(audible, &Voice::spoken)) Hush();
  std::vector<Sounding> voices;
  for (const Voice* voice : audible) {
    Sounding sounding{voice->take, voice->clip, voice->Time(), voice->pitch, voice->volume, 0, voice->loop};
    if (!voice->spoken) sounding.volume *= besideSpeech;
    if (voice->reach > 0) {
      const glm::vec2 away = (voice->position - listener) / voice->reach;
      sounding.volume *= std::max(0.f, 1 - glm::length(away));
      sounding.pan = std::clamp(away.x, -1.f, 1.f);
    }
    if (sounding.volume > 0) voices.push_back(std::move(sounding));
  }
  if (voices.size() > Speaker::kSources) {
    // The quietest voices are left out; among equally loud ones, the oldest.
    std::ranges::nth_element(voices, voices.begin() + Speaker::kSources, std::greater(),
                             [](const Sounding& s) { return std::pair(s.volume, s.take); });
    voices.resize(Speaker::kSources);
  }
  speaker->Play(voices);
}

void Mixer::Hush() { besideSpeech = kUnderSpeech; }

void Mixer::SetSuspended(bool suspended) {
  if (speaker) speaker->SetPaused(suspended);
}

void Mixer::Add(Voice& voice) {
  voice.audible = static_cast<int>(audible.size());
  audible.push_back(&voice);
}

void Mixer::Remove(Voice& voice) {
  audible.back()->audible = voice.audible;
  audible[static_cast<std::size_t>(voice.audible)] = audible.back();
  audible.pop_back();
  voice.audible = -1;
}

}  // namespace engine
