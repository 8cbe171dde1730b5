#pragma once

#include "engine/animation/Spline.h"
#include "engine/scene/Component.h"
#include "input/ZMTouch.h"
#include "lesson/stage/hints/NextMove.h"

#include <glm/vec3.hpp>

#include <vector>

namespace ZM::LK::SVGCharacter {

/// The interface of a stroke that a finger can trace.
class TracedStroke : public engine::Component, public Core::KnowsNextMove {
 public:
  /// Whether the stroke waits for a finger or follows one.
  virtual bool IsWriting() const = 0;
  // World positions.
  virtual std::vector<glm::vec3> Corners() const = 0;
  virtual glm::vec3 InkEnd() const = 0;

  /// Returns the way from the end of the ink through the remaining corners.
  std::optional<Core::NextMove> FindNextMove() const override;
  void OnCreated() override;

 protected:
  static glm::vec2 InWorld(glm::vec2 pixel);
  /// Returns the world positions of the finger since the last frame, one for each sixtieth of a second. The ink follows
  /// each of them only a small part of the stroke, and would stay behind on a device with few frames.
  static std::vector<glm::vec2> WayOf(const ZMCommon::ZMTouch& touch);
  /// Whether a finger takes the brush, which is at `written` on the line: one that comes down within reach of it, or
  /// one that came down on the ink and gets there now, because children who have let go often begin the stroke anew.
  bool TakesBrush(const ZMCommon::ZMTouch& touch, bool comesDown, const engine::Spline& line, float written,
                  float reach);

 private:
  int fingerOnInk = ZMCommon::ZMTouch::NoFinger;
};

}  // namespace ZM::LK::SVGCharacter
