#pragma once

namespace engine {

/// Chooses the frame rate of a run in a window: the full rate after a touch and wherever drawing is cheap, 30 for
/// things that move by themselves while drawing is expensive, and 15 for a still page or while nobody is there.
class FramePace {
 public:
  struct Frame {
    double seconds = 0;    // since the one before
    double work = 0;       // processor time of the whole program in these
    bool touched = false;  // or typed on, or resized
    bool drawn = false;
    bool byProcessor = false;  // there is no graphics card
    bool sounds = false;
    bool unattended = false;
    bool waits = false;  // for a request or a worker, whose answers come with the frames
  };
  static constexpr int kCalmRate = 30, kRestingRate = 15;

  /// The rate for the next one.
  int After(const Frame& frame, int wanted);

 private:
  double sinceTouch = 0, sinceDrawn = 0, sinceWait = 0;
  double work = 0;  // of a drawn frame, smoothed
  bool hard = false;
};

}  // namespace engine
