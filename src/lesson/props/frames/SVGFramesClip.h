#pragma once

#include "engine/animation/PageTurning.h"
#include "engine/assets/DataAsset.h"
#include "engine/drawing/PictureAsset.h"
#include "engine/fields/Describe.h"

#include <string>
#include <vector>

namespace ZM::LK::Core {

using VectorAsset = engine::Asset<engine::VectorPicture>;

struct SVGFrameWithFPS {
  VectorAsset Asset;
  float FPS = 18;
  std::string EventName;
};
ENGINE_DESCRIBE(SVGFrameWithFPS, (), (Asset, FPS, EventName))

/// A frame animation of vector pictures. Its name is that of its file.
class SVGFramesClip : public engine::DataAsset {
 public:
  enum class LoopType { Once, Loop, PingPang, PingPangOnce };

  std::vector<VectorAsset> Frames;             // all at the clip's FPS
  std::vector<SVGFrameWithFPS> framesWithFPS;  // or each at its own FPS, with an event
  float FPS = 12;
  LoopType DefaultLoopType = LoopType::Once;

  bool IsOldFrameSetup() const { return framesWithFPS.empty(); }
  /// Returns each picture once, with its event and its length in frames at the clip's FPS.
  std::vector<engine::FlipPage> Pages() const;
  /// Returns the pictures at the clip's FPS. Those with a lower FPS are repeated.
  std::vector<VectorAsset> FramesWithFPS() const;
  float Duration() const;  // in seconds
  int GetIndexByProgress(float progress) const;
  const std::string* GetEventByIndex(int index) const;
  bool GetFrameAsset(VectorAsset& asset, float percent) const;
  void CreateFramesWithFPS(const std::vector<VectorAsset>& assets);
  void sortByReverse();
};
ENGINE_DESCRIBE_ENUM(SVGFramesClip::LoopType, Once, Loop, PingPang, PingPangOnce)
ENGINE_DESCRIBE(SVGFramesClip, (engine::DataAsset), (Frames, framesWithFPS, FPS, DefaultLoopType))

}  // namespace ZM::LK::Core
