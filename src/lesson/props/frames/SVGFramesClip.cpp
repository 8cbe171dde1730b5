#include "lesson/props/frames/SVGFramesClip.h"

#include <algorithm>
#include <cmath>

namespace ZM::LK::Core {

std::vector<engine::FlipPage> SVGFramesClip::Pages() const {
  std::vector<engine::FlipPage> pages;
  for (const SVGFrameWithFPS& frame : framesWithFPS)
    pages.push_back({frame.Asset, frame.FPS > 0 ? std::nearbyint(FPS / frame.FPS) : 1, frame.EventName});
  if (IsOldFrameSetup()) {
    for (const VectorAsset& frame : Frames) pages.push_back({frame});
  }
  return pages;
}

std::vector<VectorAsset> SVGFramesClip::FramesWithFPS() const {
  std::vector<VectorAsset> frames;
  for (const engine::FlipPage& page : Pages())
    frames.insert(frames.end(), static_cast<std::size_t>(page.beats), page.picture);
  return frames;
}

float SVGFramesClip::Duration() const { return engine::PageTurning::Beats(Pages()) / FPS; }

int SVGFramesClip::GetIndexByProgress(float progress) const {
  return std::max(engine::PageTurning::PageAt(Pages(), progress), 0);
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
