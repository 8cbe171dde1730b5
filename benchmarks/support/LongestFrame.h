#pragma once

#include <algorithm>
#include <ctime>

/// The most processor time that this thread has spent on one frame: true on a busy machine, too.
class LongestFrame {
 public:
  template <class Frame>
  void Play(Frame frame) {
    const double start = Now();
    frame();
    longest = std::max(longest, Now() - start);
  }
  double Milliseconds() const { return longest; }

 private:
  static double Now() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
  }
  double longest = 0;
};
