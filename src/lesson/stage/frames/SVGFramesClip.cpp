#include "lesson/stage/frames/SVGFramesClip.h"

#include <algorithm>
#include <cmath>

namespace ZM::LK::Core {

int SVGFramesClip::Repeats(const SVGFrameWithFPS& frame) const {
  return static_cast<int>(std::nearbyint(FPS / frame.FPS));
}

std::vector<VectorAsset> SVGFramesClip::FramesWithFPS() const {
  if (IsOldFrameSetup()) return Frames;
  std::vector<VectorAsset> frames;
  for (const SVGFrameWithFPS& frame : framesWithFPS)
    frames.insert(frames.end(), static_cast<std::size_t>(Repeats(frame)), frame.Asset);
  return frames;
}

float SVGFramesClip::Duration() const {
  std::size_t count = IsOldFrameSetup() ? Frames.size() : 0;
  for (const SVGFrameWithFPS& frame : framesWithFPS) count += static_cast<std::size_t>(Repeats(frame));
  return static_cast<float>(count) / FPS;
}

int SVGFramesClip::GetIndexByProgress(float progress) const {
  const float time = std::clamp(progress, 0.f, 1.f) * Duration();
  float sum = 0;
  for (std::size_t i = 0; i < framesWithFPS.size(); ++i) {
    sum += 1 / framesWithFPS[i].FPS;
    if (sum >= time) return static_cast<int>(i);
  }
  return std::max(static_cast<int>(framesWithFPS.size()) - 1, 0);
}

const std::string* SVGFramesClip::GetEventByIndex(int index) const {
  const bool there = index >= 0 && index < static_cast<int>(framesWithFPS.size());
  return there ? &framesWithFPS[static_cast<std::size_t>(index)].EventName : nullptr;
}

bool SVGFramesClip::GetFrameAsset(VectorAsset& asset, float percent) const {
  const auto index = static_cast<std::size_t>(GetIndexByProgress(percent));
  asset = index < framesWithFPS.size() ? framesWithFPS[index].Asset
          : index < Frames.size()      ? Frames[index]
                                       : VectorAsset();
  return static_cast<bool>(asset);
}

void SVGFramesClip::CreateFramesWithFPS(const std::vector<VectorAsset>& assets) {
  framesWithFPS.clear();
  for (const VectorAsset& asset : assets) framesWithFPS.push_back({asset, FPS, ""});
}
void SVGFramesClip::sortByReverse() { std::ranges::reverse(framesWithFPS); }

}  // namespace ZM::LK::Core
