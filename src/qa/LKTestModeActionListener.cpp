#include "qa/LKTestModeActionListener.h"

#include "content/settings/LKRemoteConfigManager.h"

namespace Inkleaf {
namespace {

using Format = LKRemoteConfigManager::VideoFormat;
constexpr std::pair<const char*, Format> kActions[] = {
    {"VideoFormatAuto", Format::Auto}, {"VideoFormatHLS", Format::HLS}, {"VideoFormatMP4", Format::MP4}};

}  // namespace

std::vector<std::string> LKTestModeActionListener::Actions() const {
  std::vector<std::string> names;
  for (const auto& [name, format] : kActions) names.emplace_back(name);
  return names;
}

void LKTestModeActionListener::OnActionRequested(const std::string& action) {
  for (const auto& [name, format] : kActions) {
    if (name == action) LKRemoteConfigManager::Instance().forcedVideoFormat = format;
  }
}

}  // namespace Inkleaf
