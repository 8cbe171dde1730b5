#pragma once

#include "engine/run/Application.h"
#include "engine/run/WallClock.h"

#include <cstdio>
#include <string>

namespace ZM::Account {

struct ZMAccountNativeUtils {
  static std::string GetCurrentLocalizedAppName() { return engine::Application::DisplayName(); }
};

struct ZMAccountUIUtils {
  /// The age for a birthday such as "2015-12-31", of which only the year counts. Returns "0" if the text isn't a date.
  static std::string GetAgeFromFakeBirthday(const std::string& birthday) {
    int year = 0, month = 0, day = 0;
    if (std::sscanf(birthday.c_str(), "%4d-%2d-%2d", &year, &month, &day) != 3) return "0";
    return std::to_string(engine::WallClock::Local().tm_year + 1900 - year);
  }
};

}  // namespace ZM::Account
