#include "common/text/DataHelpers.h"

#include "engine/base/Random.h"
#include "engine/scene/Time.h"

#include <fmt/chrono.h>

#include <cmath>
#include <ctime>
#include <limits>
#include <stdexcept>

namespace Inkleaf {

std::string TimeService::GetTodayDate() { return fmt::format("{:%Y-%m-%d}", fmt::localtime(std::time(nullptr))); }

int TimeService::DaysBetween(std::chrono::year_month_day d1, std::chrono::year_month_day d2) {
  const auto dayOfYear = [](std::chrono::year_month_day date) {
    return (std::chrono::sys_days(date) - std::chrono::sys_days(date.year() / std::chrono::January / 1)).count();
  };
  return static_cast<int>(dayOfYear(d2) - dayOfYear(d1));
}

std::string GUIDGenerator::GetUniqueID() {
  constexpr double start = 8 * 3600;  // the ids count from eight o'clock on the first day of 1970
  const double now = std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
  return fmt::format("{:X}-{:X}-{:X}", static_cast<std::uint32_t>(std::nearbyint(now - start)),
                     static_cast<std::uint32_t>(std::nearbyint(engine::Time::Now())),
                     engine::Random::Int(0, std::numeric_limits<int>::max()));
}

engine::Color HSBColorModel::FromAhsb(int alpha, float hue, float saturation, float brightness) {
  const auto check = [](const char* name, float value, float most) {
    if (!(value >= 0 && value <= most)) {
      throw std::out_of_range(fmt::format("{}: {}: Value must be within a range of 0 - {}.", name, value, most));
    }
  };
  check("alpha", static_cast<float>(alpha), 255);
  check("hue", hue, 360);
  check("saturation", saturation, 1);
  check("brightness", brightness, 1);
  const auto channel = [](float value) { return static_cast<float>(static_cast<std::uint8_t>(value * 255)) / 255; };
  const float a = static_cast<float>(alpha) / 255;
  if (saturation == 0) return {channel(brightness), channel(brightness), channel(brightness), a};

  const float product = brightness * saturation;
  const float most = brightness > 0.5f ? brightness - product + saturation : brightness + product;
  const float least = brightness > 0.5f ? brightness + product - saturation : brightness - product;
  const int sextant = static_cast<int>(hue / 60);
  const float h = (hue >= 300 ? hue - 360 : hue) / 60 - 2 * static_cast<float>((sextant + 1) % 6 / 2);
  const float middle = sextant % 2 == 0 ? least + h * (most - least) : least - h * (most - least);
  const float M = channel(most), D = channel(middle), m = channel(least);
  switch (sextant) {
    case 1: return {D, M, m, a};
    case 2: return {m, M, D, a};
    case 3: return {m, D, M, a};
    case 4: return {D, m, M, a};
    case 5: return {M, m, D, a};
    default: return {M, D, m, a};
  }
}

}  // namespace Inkleaf
