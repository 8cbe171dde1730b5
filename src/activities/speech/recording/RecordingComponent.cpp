#include "activities/speech/recording/RecordingComponent.h"

#include "analytics/LKAnalytics.h"
#include "engine/scene/SceneObject.h"
#include "engine/sound/AudioSource.h"

namespace Inkleaf {

using engine::AudioSource;

void RecordingComponent::PlayRecording(engine::Callback<> onEnd) {
  LKAnalytics::LogPlayRecord("RecordingComponent");
  StopPlayRecording();
  playback = Start(Play(std::move(onEnd)));
}

engine::Routine RecordingComponent::Play(engine::Callback<> onEnd) {
  co_await WaitUntilStored();
  sendEventHandle(CompEvent::RecordStart);  // nothing else speaks meanwhile
  const std::vector<std::string> files = multiRecord ? recordings : std::vector{VoiceRecordingPath()};
  for (const std::string& file : files) {
    if (file.empty()) continue;
    Source().clip = nullptr;
    engine::Guarded(this, [&] { Source().clip = engine::AudioClip::FromFile(file); });
    Source().Play();
    co_await engine::Seconds(Source().Length());
  }
  sendEventHandle(CompEvent::RecordEnd);
  onEnd();
}

void RecordingComponent::StopPlayRecording() {
  if (!playback) return;
  playback.Stop();
  Source().Stop();
  sendEventHandle(CompEvent::RecordEnd);
}

AudioSource& RecordingComponent::Source() { return Object().Need<AudioSource>(); }

}  // namespace Inkleaf
