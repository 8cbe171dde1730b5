#include "ui-services/popups/ZMGenericPopupConfiguration.h"

#include <algorithm>
#include <chrono>
#include <ctime>

namespace ZM::Base::GenericPopup {
namespace {

/// Local time in steps of 100 ns since the first day of year 1.
std::int64_t LocalTicks() {
  const auto now = std::chrono::system_clock::now();
  const std::time_t seconds = std::chrono::system_clock::to_time_t(now);
  std::tm local{};
  localtime_r(&seconds, &local);
  constexpr std::int64_t untilUnixTime = 621'355'968'000'000'000;
  return untilUnixTime +
         std::chrono::duration_cast<std::chrono::duration<std::int64_t, std::ratio<1, 10'000'000>>>(
             now.time_since_epoch())
             .count() +
         local.tm_gmtoff * 10'000'000;
}

}  // namespace

ZMGenericPopupBaseConfiguration::ZMGenericPopupBaseConfiguration(std::string message, std::string right,
                                                                 std::string left, std::string watermark, bool scalable,
                                                                 bool transparent)
    : MessageText(std::move(message)),
      RightButtonText(std::move(right)),
      LeftButtonText(std::move(left)),
      WatermarkText(std::move(watermark)),
      IsScalable(scalable),
      IsTransparent(transparent) {
  static std::int64_t last = 0;
  last = id = std::max(LocalTicks(), last + 1);
}

}  // namespace ZM::Base::GenericPopup
