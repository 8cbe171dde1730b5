#include "video/player/HLSFileParser.h"

#include <algorithm>
#include <stdexcept>

namespace Inkleaf {
namespace {

constexpr std::string_view BaseInfoTag = "#", StreamInfoTag = "#EXT-X-STREAM-INF";
constexpr const char* ResolutionTag = "RESOLUTION";

/// Splits a text, and drops empty pieces.
std::vector<std::string_view> Pieces(std::string_view text, std::string_view separators) {
  std::vector<std::string_view> pieces;
  for (std::size_t from = 0; (from = text.find_first_not_of(separators, from)) != text.npos;) {
    pieces.push_back(text.substr(from, text.find_first_of(separators, from) - from));
    from += pieces.back().size();
  }
  return pieces;
}

}  // namespace

HLSData::HLSData(std::string url) : AutoResolutionUrl(std::move(url)) {
  BaseUrl = AutoResolutionUrl.substr(0, AutoResolutionUrl.rfind('/', AutoResolutionUrl.find('?')) + 1);
}

std::vector<std::string> HLSData::GetSupportedResolutions() const {
  std::vector<std::string> names;
  for (const auto& [name, variant] : Resolutions) names.push_back(name);
  return names;
}

std::string HLSData::GetUrlForResolution(std::string_view resolution) const {
  const auto found = std::ranges::find_if(Resolutions, [&](const auto& one) { return one.first == resolution; });
  if (found == Resolutions.end()) return AutoResolutionUrl;
  const std::string& url = found->second.RelativeUrl;
  if (url.starts_with("http://") || url.starts_with("https://")) return url;
  const std::size_t host = BaseUrl.find("//");
  if (!url.starts_with('/') || host == std::string::npos) return BaseUrl + url;
  return BaseUrl.substr(0, url.starts_with("//") ? host : BaseUrl.find('/', host + 2)) + url;
}

HLSData HLSFileParser::ParseHLSIndex(const std::string& url, std::string_view index) {
  HLSData data(url);
  const auto lines = Pieces(index, "\r\n");
  for (std::size_t i = 0; i + 1 < lines.size(); ++i) {
    if (!lines[i].starts_with(StreamInfoTag)) continue;
    HLSResolutionData variant = GetResolutionData(lines[i]);
    if (!variant.Properties.contains(ResolutionTag) || lines[i + 1].starts_with(BaseInfoTag)) continue;
    variant.RelativeUrl = lines[i + 1];
    std::string name = PrettyResolution(variant.Properties.at(ResolutionTag));
    if (std::ranges::count(data.GetSupportedResolutions(), name)) throw std::invalid_argument(name + " comes twice");
    data.Resolutions.emplace_back(std::move(name), std::move(variant));
  }
  return data;
}

HLSResolutionData HLSFileParser::GetResolutionData(std::string_view data) {
  HLSResolutionData variant;
  for (const std::string_view piece : Pieces(data, ",:")) {
    const auto parts = Pieces(piece, "=");
    if (parts.size() == 2 && !variant.Properties.emplace(parts[0], parts[1]).second) {
      throw std::invalid_argument(std::string(parts[0]) + " comes twice");
    }
  }
  return variant;
}

std::string HLSFileParser::PrettyResolution(std::string_view resolution) {
  for (const std::string lines : {"240", "360", "480", "720", "1080", "1440"}) {
    if (resolution.find(lines) != resolution.npos) return lines + "p";
  }
  return "UNKNOWN";
}

}  // namespace Inkleaf
