#include "video/player/ZMVideoPlayerAnalytics.h"

#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "framework/proxies/ZMBaseAnalyticsProxyManager.h"

namespace Inkleaf::ZMVideoPlayerAnalytics {
namespace {

using Proxy = ZM::Base::IZMBaseAnalyticsProxy;

struct Measurement {
  std::optional<std::string> videoUrl;
  bool isHlsStream = false;
  double since = 0;
};

Measurement& Running() { return engine::World::Get().Part<Measurement>(); }

}  // namespace

void LogVideoStartLoading(const std::string& videoUrl, bool isHlsStream) {
  Running() = {videoUrl, isHlsStream, engine::Time::Real()};
}

void LogVideoFinishedLoading(const std::string& videoUrl, int errorCode) {
  if (Running().videoUrl != videoUrl) return;
  const Measurement measured = std::exchange(Running(), {});
  const double seconds = errorCode ? errorCode : engine::Time::Real() - measured.since;
  const Proxy::Parameters parameters{
      {"ZMVideo-VideoUrl", videoUrl.substr(0, videoUrl.find('?'))},
      {"ZMVideo-IsAdaptiveStream", measured.isHlsStream},
      {"ZMVideo-BufferTimeSegmented", errorCode ? std::to_string(errorCode) : GetDurationSegment(seconds)},
      {"ZMVideo-BufferTimeRounded", static_cast<std::int64_t>(std::ceil(seconds))},
      {"ZMVideo-BufferTimeTrue", seconds}};
  using enum Proxy::Service;
  for (const auto service : {SensorsData, EngineAnalytics, Mixpanel}) {
    ZM::Base::ZMBaseAnalyticsProxyManager::Instance().LogEvent(service, "ZMVideo-BufferTime", parameters);
  }
}

std::string GetDurationSegment(float duration) {
  int from = 0;
  for (const int to : {3, 6, 10, 15, 20, 30, 45}) {
    if (duration <= to) return fmt::format("{}s - {}s", from, to);
    from = to;
  }
  return "45s+";
}

}  // namespace Inkleaf::ZMVideoPlayerAnalytics
