#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Inkleaf {

/// One quality of an adaptive stream.
struct HLSResolutionData {
  std::string RelativeUrl;
  std::map<std::string, std::string> Properties;  // values as in the playlist, including quotation marks
};

/// The streams in the master playlist of an adaptive stream.
struct HLSData {
  explicit HLSData(std::string url);

  std::string BaseUrl;  // the address of the playlist's folder
  std::string AutoResolutionUrl;
  std::vector<std::pair<std::string, HLSResolutionData>> Resolutions;  // by name, in the playlist's order
  float FrameRate = 25;

  std::vector<std::string> GetSupportedResolutions() const;
  /// Returns the master playlist's address for an unknown resolution.
  std::string GetUrlForResolution(std::string_view resolution) const;
};

namespace HLSFileParser {

/// Throws std::invalid_argument if two qualities have the same name, or if a line has the same attribute twice.
HLSData ParseHLSIndex(const std::string& url, std::string_view index);
HLSResolutionData GetResolutionData(std::string_view data);
/// Returns "720p" for "1280x720".
std::string PrettyResolution(std::string_view resolution);

}  // namespace HLSFileParser
}  // namespace Inkleaf
