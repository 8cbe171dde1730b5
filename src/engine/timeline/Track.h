#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <algorithm>
#include <vector>

namespace engine {

/// A clip on a timeline. Derive from it to define what happens. Authors write [1, 0.5], or a record.
struct TimelineClip {
  float start = 0;
  float length = 0;   // default: the length of what it plays; without one it is a single moment
  bool hold = false;  // stays at its end for as long as the timeline plays
};
ENGINE_DESCRIBE(TimelineClip, (), (start, length, hold))

/// The interface between a PlayableDirector and the tracks on its object. Derive from Track instead.
class TimelineTrack : public Component {
 public:
  /// The time at which its last clip ends.
  virtual float Duration() const = 0;

 protected:
  friend class PlayableDirector;
  virtual void OnGraphStart() {}  // the director begins to play
  virtual void OnGraphPause() {}  // its speed has become 0
  virtual void OnGraphResume() {}
  virtual void OnGraphStop() {}

  virtual void Begin() = 0;
  /// Plays all clips between two moments, so that none is skipped however long a frame took.
  virtual void Pass(double from, double to) = 0;
  virtual void End() = 0;
};

/// A row of clips of one kind. Each playback uses copies of them, so a clip may keep its state in its fields.
///
///     class LampTrack : public Track<LampClip> {
///      public:
///       Ref<Lamp> binding;
///      private:
///       void Process(LampClip& clip, float, float progress) override { binding->Shine(clip.brightness * progress); }
///     };
///     ENGINE_DESCRIBE(LampTrack, (Track<LampClip>), (binding))
template <class Clip>
class Track : public TimelineTrack {
 public:
  std::vector<Clip> clips;

  float Duration() const final {
    float end = 0;
    for (const Clip& clip : clips) end = std::max(end, clip.start + LengthOf(clip));
    return end;
  }

 protected:
  virtual float LengthOf(const Clip& clip) const { return clip.length; }
  virtual void Enter(Clip&) {}
  /// Called in each frame of the clip, with the seconds since its start and its progress. If the clip is played to its
  /// end, the last progress is exactly 1.
  virtual void Process(Clip&, float /*time*/, float /*progress*/) {}
  /// Called at the end of a clip, also when the timeline is stopped or jumps elsewhere.
  virtual void Leave(Clip&) {}
  /// Called in each frame while the timeline plays, after the clips.
  virtual void OnPassed() {}
  bool IsInsideClip() const { return playing && std::ranges::any_of(*playing, &Playing::inside); }

 private:
  struct Playing {
    Clip clip;
    float length = 0;
    bool inside = false;
    bool passed = false;  // has had its last frame
  };

  void Begin() final {
    playing = std::make_shared<std::vector<Playing>>();
    for (const Clip& clip : clips) playing->push_back({clip, LengthOf(clip)});
    std::ranges::stable_sort(*playing, {}, [](const Playing& one) { return one.clip.start; });
  }

  void Pass(double from, double to) final {
    const auto all = playing;  // a clip may stop or restart the timeline
    if (!all) return;
    for (Playing& one : *all) {
      const double start = one.clip.start, end = one.clip.start + one.length;
      if (from < end - slack || from < lastTo) one.passed = false;
      const bool reached = to >= start - slack, over = to >= end - slack;
      const bool due = reached && (one.clip.hold || (!one.passed && from <= end + slack));
      try {
        if (due && !std::exchange(one.inside, true)) Enter(one.clip);
        if (all != playing) return;
        one.passed = over;
        const float time = over ? one.length : static_cast<float>(std::max(to - start, 0.0));
        if (due) Process(one.clip, time, over ? 1 : time / one.length);
        if ((!due || (over && !one.clip.hold)) && std::exchange(one.inside, false)) Leave(one.clip);
      } catch (...) {
        ReportError(this);
      }
      if (all != playing) return;
    }
    lastTo = to;
    OnPassed();
  }

  void End() final {
    const auto all = std::exchange(playing, nullptr);
    if (!all) return;
    for (Playing& one : *all) {
      if (std::exchange(one.inside, false)) Leave(one.clip);
    }
  }

  static constexpr double slack = 1e-5;  // tolerance for rounding errors of added frame times
  std::shared_ptr<std::vector<Playing>> playing;
  double lastTo = 0;

  BOOST_DESCRIBE_CLASS(Track, (TimelineTrack), (clips), (), ())
};

}  // namespace engine
