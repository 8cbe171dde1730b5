#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Inkleaf {

/// One quality of an adaptive stream.
struct HLSResolutionData {
  std::string RelativeUrl;
  std::map<std::string, std::string> Properties;  // as they are written, quotes included
};

/// The streams in the master playlist of an adaptive stream.
struct HLSData {
  explicit HLSData(std::string url);

  std::string BaseUrl;  // its folder
  std::string AutoResolutionUrl;
  std::vector<std::pair<std::string, HLSResolutionData>> Resolutions;  // by name, in the playlist's order
  float FrameRate = 25;

  std::vector<std::string> GetSupportedResolutions() const;
  /// The master playlist for a name that it doesn't have.
  std::string GetUrlForResolution(std::string_view resolution) const;
};

namespace HLSFileParser {

/// Throws std::invalid_argument where two qualities have one name, or a line names an attribute twice.
HLSData ParseHLSIndex(const std::string& url, std::string_view index);
HLSResolutionData GetResolutionData(std::string_view data);
/// "1280x720" is "720p".
std::string PrettyResolution(std::string_view resolution);

}  // namespace HLSFileParser
}  // namespace Inkleaf
