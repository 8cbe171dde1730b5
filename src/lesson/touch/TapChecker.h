#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "engine/stage/Collider.h"
#include "input/ZMRaycastReceiver.h"
#include "lesson/touch/ITVControllTarget.h"

#include <limits>
#include <string>

namespace ZM::LK::Core {

/// The engine's layer for everything that a child can tap.
struct LayerName {
  static constexpr const char* ZMRaycast = "ZMRaycast";
};

struct TapInfo {
  int FingerID = 0;
};

/// Turns presses on an object into taps. It is a tap if the same finger is lifted soon, and near where it came down.
/// Needs a ZMRaycastReceiver with a collider on the object or below it.
class TapChecker : public engine::Component, public ITVControllTarget {
 public:
  bool setupOnStart = true;       // otherwise its owner calls Setup
  float checkTapDistance = 0.3f;  // in world units
  float checkTapTime = 0.3f;      // in seconds

  engine::Event<const TapInfo&> OnTap;

  void Setup();
  /// Switches the collider on or off. Without it, the object can't be touched.
  void ToggleEnable(bool enable);
  virtual void SetLayer();
  void SetTVController(bool enable);

  glm::vec2 GetPosition() const override;
  void OnTouch() override;

  void OnCreated() override;

 private:
  void OnPressed(const Inkleaf::ZMRaycastHit& hit);
  void OnReleasedOver(const Inkleaf::ZMRaycastHit& hit);

  bool initialized = false;
  engine::Ref<Inkleaf::ZMRaycastReceiver> receiver;
  engine::Ref<engine::Collider> collider2D;

  // The last press.
  int fingerId = 0;
  glm::vec2 startPosition{0};
  double startTouchTime = -std::numeric_limits<double>::infinity();
};
ENGINE_DESCRIBE(TapChecker, (engine::Component, ITVControllTarget), (setupOnStart, checkTapDistance, checkTapTime))

/// A TapChecker on a layer of its own.
class TapCheckerWithLayer : public TapChecker {
 public:
  std::string layerName;
  void SetLayer() override;
};
ENGINE_DESCRIBE(TapCheckerWithLayer, (TapChecker), (layerName))

}  // namespace ZM::LK::Core
