/*
 * Caps durations and sorts them into labelled ranges.
 */
#pragma once

#include <algorithm>
#include <string_view>

namespace ZM::Base {

/// Durations as analytics groups them, in whole seconds.
struct ZMBaseConnectionUtilities {
  static constexpr int LongestDuration = 45;

  static int GetClampedDuration(int duration) { return std::min(duration, LongestDuration); }
  static std::string_view GetDurationSegment(int duration) {
    constexpr struct {
      int upTo;
      std::string_view label;
    } segments[] = {{3, "0s - 3s"},    {6, "3s - 6s"},    {10, "6s - 10s"}, {15, "10s - 15s"},
                    {20, "15s - 20s"}, {30, "20s - 30s"}, {45, "30s - 45s"}};
    // Upper bounds are inclusive and the first match wins, so the rows must ascend: 6 gives "3s -
    // 6s", 7 "6s - 10s" and 46 "45s+". A clamped duration stops at "30s - 45s".
    for (const auto& segment : segments) {
      if (duration <= segment.upTo) return segment.label;
    }
    return "45s+";
  }
};

}  // namespace ZM::Base
