/*
 * Moves timelines forward and tells their tracks which stretch of time has passed. Timelines steps
 * the running directors in a phase of the World; each gathers its enabled tracks in Play(), passes
 * time on in Step() and ends them in Stop(). Tracks may call back into their director, so `turn`
 * changes with each start and stop, and a round of calls that has become outdated breaks off.
 */
#include "engine/timeline/PlayableDirector.h"

#include "engine/scene/World.h"
#include "engine/timeline/Track.h"

#include <algorithm>

namespace engine {

/// All directors of a run, in the order of their creation.
class Timelines : public Owner {
 public:
  Timelines() {
    World::Get().AddToPhase(Phase::Timelines, this, [this] { Step(); });
  }
  void Add(PlayableDirector& one) { all.emplace_back(&one); }

 private:
  void Step() {
    // The count is fixed beforehand: a director created during the loop has its first step next
    // time.
    for (std::size_t i = 0, count = all.size(); i < count; ++i) {
      if (PlayableDirector* one = all[i].Get(); one && one->IsRunning()) one->Step(Time::Delta());
    }
    std::erase_if(all, [](const Ref<PlayableDirector>& one) { return !one; });
  }

  std::vector<Ref<PlayableDirector>> all;
};

// An exception from one track is reported and the others still get their call. Returns false if
// the director was started or stopped meanwhile.
template <class F>
bool PlayableDirector::TellTracks(F call) {
  const int begun = turn;
  for (std::size_t i = 0; i < tracks.size() && turn == begun; ++i) {
    TimelineTrack* track = tracks[i].Get();
    try {
      if (track) call(*track);
    } catch (...) {
      ReportError(track);
    }
  }
  return turn == begun;
}

void PlayableDirector::OnCreated() { World::Get().Part<Timelines>().Add(*this); }

void PlayableDirector::OnStarted() {
  if (playOnStart) Play();
}

float PlayableDirector::Duration() const {
  if (length > 0) return length;
  float end = 0;
  for (const TimelineTrack* track : Object().GetAll<TimelineTrack>()) {
    if (track->IsEnabled()) end = std::max(end, track->Duration());
  }
  return end;
}

void PlayableDirector::Play() {
  // While playing, this only resumes at normal speed. The time is kept.
  if (playing) return SetSpeed(1);
  playing = true;
  ++turn;
  speed = 1;
  duration = Duration();
  tracks.clear();
  for (TimelineTrack* track : Object().GetAll<TimelineTrack>()) {
    if (track->IsEnabled()) tracks.emplace_back(track);
  }
  TellTracks([](TimelineTrack& track) { track.Begin(), track.OnGraphStart(); });
}

void PlayableDirector::SetSpeed(float to) {
  const bool wasPaused = speed == 0;
  speed = std::max(to, 0.f);
  const bool paused = speed == 0;
  if (!playing || paused == wasPaused) return;
  TellTracks([paused](TimelineTrack& track) { paused ? track.OnGraphPause() : track.OnGraphResume(); });
}

void PlayableDirector::SetPlaybackTime(double seconds) { time = std::max(seconds, 0.0); }

void PlayableDirector::Step(float seconds) {
  if (!playing || speed == 0) return;
  // The time may have been set beyond the end.
  const double from = std::min<double>(time, duration), reached = from + seconds * speed;
  const bool over = reached >= duration - 1e-5;
  const double to = time = over ? duration : reached;
  if (!TellTracks([=](TimelineTrack& track) { track.Pass(from, to); })) return;
  if (!over || time != to || speed == 0) return;  // the last clip may have changed the time, or paused the timeline
  if (ending == Ending::Stop) return Stop();
  if (ending != Ending::Loop || duration <= 0) return;
  // Carries the excess into the next round: with a duration of 10, reaching 10.3 passes up to 10
  // and then from 0 to 0.3.
  const double rest = time = std::fmod(std::max(reached - duration, 0.0), duration);
  TellTracks([=](TimelineTrack& track) { track.Pass(0, rest); });
}

void PlayableDirector::Stop() {
  time = 0;
  // Cleared before the tracks are told, so a nested Stop() ends here.
  if (!std::exchange(playing, false)) return;
  ++turn;
  if (IsDestroyed() || Object().IsDestroyed() || !World::IsRunning()) return;
  TellTracks([](TimelineTrack& track) { track.End(), track.OnGraphStop(); });
  stopped(*this);
}

}  // namespace engine
