#pragma once

#include "engine/physics/Body2D.h"
#include "input/drag/ZMDrag.h"

#include <glm/gtc/quaternion.hpp>

namespace Inkleaf {

/// How a drag moves its object. This one leaves it where it is.
class ZMDragMode {
 public:
  explicit ZMDragMode(ZMDrag& of) : drag(of) {}
  virtual ~ZMDragMode() = default;
  static std::unique_ptr<ZMDragMode> Make(ZMDrag& drag, ZMDragModeType type);

  using Target = std::optional<ZMDragTarget>;
  virtual bool HasZMFixedUpdate() const { return false; }
  virtual void ZMUpdate(const Target&) {}
  virtual void ZMFixedUpdate(const Target&) {}
  virtual void StartDragging() {}
  virtual void StopDragging() {}

 protected:
  /// The velocity towards a point, in units per second. It is limited so that the object never moves too far in one
  /// frame.
  glm::vec3 VelocityTo(glm::vec3 point) const;
  /// The angular velocity for a part of the way to another rotation, in radians per second.
  glm::vec3 AngularVelocityTo(glm::quat rotation, float part) const;
  glm::vec3 AngularVelocityToSurface(const ZMDragTarget& target) const;
  engine::Transform& Place() const { return drag.GetTransform(); }

  ZMDrag& drag;
};
using ZMDragModeIdle = ZMDragMode;

class ZMDragModeMoveTransform : public ZMDragMode {
 public:
  using ZMDragMode::ZMDragMode;
  void ZMUpdate(const Target& target) override;
};

/// Adds up how far a finger goes round the object.
class ZMDragTurn {
 public:
  /// The rotation that the object should have now; empty while it is unknown.
  std::optional<glm::quat> Follow(const ZMDrag& drag, const ZMDragMode::Target& target);

 private:
  std::optional<glm::vec3> lastTarget;
  std::optional<glm::quat> rotation;
};

class ZMDragModeRotate : public ZMDragMode {
 public:
  using ZMDragMode::ZMDragMode;
  void ZMUpdate(const Target& target) override;
  void StopDragging() override { turn = {}; }

 private:
  ZMDragTurn turn;
};

/// Moves the object's body, which doesn't fall meanwhile.
class ZMDragModePhysics : public ZMDragMode {
 public:
  explicit ZMDragModePhysics(ZMDrag& of);
  bool HasZMFixedUpdate() const override { return true; }
  void StartDragging() override;
  void StopDragging() override;

 protected:
  /// Null if it was removed: then nothing moves.
  engine::Body2D* Solid() const;

 private:
  float gravityBefore = 0;
};

class ZMDragModeMovePhysics : public ZMDragModePhysics {
 public:
  using ZMDragModePhysics::ZMDragModePhysics;
  void ZMFixedUpdate(const Target& target) override;
};

class ZMDragModeRotatePhysics : public ZMDragModePhysics {
 public:
  using ZMDragModePhysics::ZMDragModePhysics;
  void ZMFixedUpdate(const Target& target) override;
  void StopDragging() override;

 private:
  ZMDragTurn turn;
};

}  // namespace Inkleaf
