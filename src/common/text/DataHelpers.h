#pragma once

#include "engine/base/Color.h"

#include <chrono>
#include <string>

namespace Inkleaf {

struct TimeService {
  /// The local date as "2026-12-26".
  static std::string GetTodayDate();
  /// Compares only the day of the year: from 31 December to 1 January it returns -364.
  static int DaysBetween(std::chrono::year_month_day d1, std::chrono::year_month_day d2);
};

struct GUIDGenerator {
  /// Made of the time, the time since the start, and a random number: "1A2B3C-2F-7D01".
  static std::string GetUniqueID();
};

struct HSBColorModel {
  /// Alpha from 0 to 255, hue from 0 to 360, the rest from 0 to 1; throws std::out_of_range elsewhere.
  static engine::Color FromAhsb(int alpha, float hue, float saturation, float brightness);
};

/// The result of a service that can fail.
template <class T>
struct Result {
  int Code = 0;
  std::string Message;
  T Data{};
};

}  // namespace Inkleaf
