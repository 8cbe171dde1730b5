#pragma once

#include "engine/base/Callback.h"
#include "input/ZMTouch.h"

#include <glm/vec2.hpp>

#include <optional>

namespace ZM::LK::Core {

enum class CameraInputEventPhase { Start, Touching, End };

/// The movement of one finger that a camera follows, in pixels of the screen.
struct CameraInputInfo {
  CameraInputEventPhase Phase = CameraInputEventPhase::Start;
  glm::vec2 Position{0};
  glm::vec2 DeltaPosition{0};
};

struct ICameraInputEventBridge {
  virtual ~ICameraInputEventBridge() = default;
  virtual void AddInputEvent(engine::Callback<const CameraInputInfo&> callback) = 0;
  virtual void CleanInputEvent() = 0;
};

/// Passes the touches of one finger at a time to a camera.
class ZMInputEventBridge : public engine::Owner, public ICameraInputEventBridge {
 public:
  /// The first callback stays until CleanInputEvent; others are ignored.
  void AddInputEvent(engine::Callback<const CameraInputInfo&> callback) override;
  void CleanInputEvent() override;

 private:
  void OnTouchDown(ZMCommon::ZMTouch& touch);
  void OnTouching(ZMCommon::ZMTouch& touch);
  void OnTouchUp(ZMCommon::ZMTouch& touch);

  engine::Callback<const CameraInputInfo&> InputDelegate;
  std::optional<int> fingerID;
};

}  // namespace ZM::LK::Core
