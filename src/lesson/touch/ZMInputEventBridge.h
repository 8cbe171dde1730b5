#pragma once

#include "engine/base/Callback.h"
#include "input/ZMTouch.h"

#include <glm/vec2.hpp>

#include <optional>

namespace ZM::LK::Core {

enum class CameraInputEventPhase { Start, Touching, End };

/// What one finger does, as a camera follows it. In pixels of the screen.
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

/// Hands one finger at a time from the shared touches to a camera.
class ZMInputEventBridge : public engine::Owner, public ICameraInputEventBridge {
 public:
  /// The first callback stays until CleanInputEvent.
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
